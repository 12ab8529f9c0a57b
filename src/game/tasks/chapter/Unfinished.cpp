#include "game/tasks/chapter/Unfinished.h"

#include "game/home/UIMainForm.h"
#include "game/launch/ProcedureBase.h"
#include "game/launch/curtain/SceneTransition.h"
#include "game/tasks/DressUpManager.h"
#include "game/ui/UIExtension.h"
#include "game/ui/UIFormType.h"

namespace game {
namespace {

engine::Routine Finish(UIMainForm& page) {
  constexpr float kLookFirst = 0.5f;
  co_await engine::Until([] { return !SceneTransition::Instance().IsLoading(); });
  co_await engine::Seconds(kLookFirst);
  DressUpManager& manager = DressUpManager::Instance();
  if (const auto task = manager.FindUnchosen()) {
    page.RouteToSkinView(*task);
  } else {
    manager.CheckNeedSwitchTaskList(true);
  }
}

}  // namespace

void FinishWhatWasLeft() {
  auto* page = UIExtension::GetUIForm<UIMainForm>(UIFormType::UIMainForm);
  if (page && !ProcedureBase::Arrival().showsTaskGift) page->Start(Finish(*page));
}

}  // namespace game
