#include "game/ui/UIManager.h"

#include <memory>
#include <utility>

#include "game/ui/UIExtension.h"
#include "game/ui/UIFormType.h"
#include "game/ui/dialogs/GlobalToast.h"

namespace game {

void UIManager::Toast(std::string_view text) {
  if (auto* toast = UIExtension::GetUIForm<GlobalToast>(UIFormType::GlobalToast)) return toast->Show(text);
  UIExtension::CloseUIForm(UIFormType::GlobalToast);
  UIExtension::OpenUIForm(UIFormType::GlobalToast, text, true);
}

void UIManager::ShowLoading(float seconds, std::function<void()> timeOutBlock) {
  UIExtension::OpenUIForm(UIFormType::LoadingUI,
                          std::make_shared<LoadingUIData>(LoadingUIData{seconds, std::move(timeOutBlock)}));
}

void UIManager::CloseLoading() {
  UIExtension::CloseUIForm(UIFormType::LoadingUI);
}

bool UIManager::IsLoading() {
  return UIExtension::HasUIForm(UIFormType::LoadingUI);
}

void UIManager::PopRewards(PopRewardsData data, bool isEnQueue, bool jumpTheQueue) {
  UIExtension::OpenUIForm(UIFormType::PopRewardsDialog, std::make_shared<PopRewardsData>(std::move(data)), isEnQueue,
                          jumpTheQueue);
}

}  // namespace game
