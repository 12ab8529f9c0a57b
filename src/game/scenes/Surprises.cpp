#include "game/scenes/Surprises.h"

#include "engine/base/run/PerRun.h"
#include "engine/input/Input.h"
#include "framework/flow/ProcedureComponent.h"
#include "game/core/GameEntry.h"
#include "game/core/utils/TimeUtils.h"
#include "game/data/FindRow.h"
#include "game/data/rows/StartRows.h"
#include "game/player/days/UserManager.h"
#include "game/player/lessons/Teaching.h"
#include "game/scenes/SceneProcedures.h"
#include "game/scenes/curtain/SceneTransition.h"
#include "game/ui/FormQueue.h"
#include "game/ui/UIFormType.h"
#include "game/ui/dialogs/rewards/RewardDialog.h"

namespace game {
namespace {

// Returns whether the player is at home or at the counter, and not about to leave.
bool IsAtHomeOrCounter() {
  const framework::ProcedureComponent& scenes = GameEntry::Procedure();
  return (scenes.Current<ProcedureDressUpScene>() || scenes.Current<ProcedureMergeScene>()) &&
         !SceneTransition::Instance().IsLeaving();
}

// Returns whether the form is a page that covers the home page.
bool IsOtherPage(const DRUIForm& form) {
  return form.UIGroupName == "Default" && form.Id != UIFormType::UIMainForm && form.Id != UIFormType::UIDressMainForm;
}

engine::PerRun<bool (*)()> homeIsBusy;

// Returns whether another page is open or the stage is in use.
bool IsBusy() {
  return (*homeIsBusy && (*homeIsBusy)()) || FindRow<DRUIForm>([](const DRUIForm& form) {
           return IsOtherPage(form) && FormQueue::Instance().HasForm(form.Id);
         });
}

}  // namespace

void Surprises::BlockWhile(bool (*busy)()) {
  *homeIsBusy = busy;
}

bool Surprises::CanOpenNow() {
  constexpr int64_t kFirstMinutes = 10 * TimeUtils::MinuteSeconds;
  return UserManager::Instance().TotalGameTime() >= kFirstMinutes && IsAtHomeOrCounter() &&
         !engine::Input::Instance().Held() && !Teaching::Instance().IsInGuide() && !FormQueue::Instance().HasDialog() &&
         !RewardDialog::HasPending() && !IsBusy();
}

}  // namespace game
