#include "game/ui/UIManager.h"

#include <memory>
#include <utility>

#include "game/ui/UIExtension.h"
#include "game/ui/UIFormType.h"
#include "game/ui/dialogs/GlobalToast.h"
#include "game/ui/dialogs/LoadingUI.h"

namespace game {

void UIManager::Toast(std::string_view text) {
  if (auto* toast = UIExtension::GetUIForm<GlobalToast>()) return toast->Show(text);
  UIExtension::CloseUIForm<GlobalToast>();
  UIExtension::OpenUIForm<GlobalToast>(text, true);
}

void UIManager::ShowLoading(float seconds, std::function<void()> timeOutBlock) {
  LoadingUI::Show(seconds, std::move(timeOutBlock));
}

void UIManager::CloseLoading() {
  LoadingUI::Hide();
}

bool UIManager::IsLoading() {
  return UIExtension::HasUIForm<LoadingUI>();
}

void UIManager::PopRewards(PopRewardsData data, bool isEnQueue, bool jumpTheQueue) {
  UIExtension::OpenUIForm(UIFormType::PopRewardsDialog, std::make_shared<PopRewardsData>(std::move(data)), isEnQueue,
                          jumpTheQueue);
}

}  // namespace game
