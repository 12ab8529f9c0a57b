#include "game/home/greeting/Surprises.h"

#include "game/core/utils/TimeUtils.h"
#include "game/data/FindRow.h"
#include "game/data/rows/StartRows.h"
#include "game/guides/MergeGuideManager.h"
#include "game/home/UIMainForm.h"
#include "game/player/days/UserManager.h"
#include "game/ui/FormQueue.h"
#include "game/ui/UIExtension.h"
#include "game/ui/UIFormType.h"
#include "game/ui/dialogs/rewards/RewardDialog.h"

namespace game {

namespace {

/// One that the player has opened over the page at home.
bool IsOtherPage(const DRUIForm& form) {
  return form.UIGroupName == "Default" && form.Id != UIFormType::UIMainForm && form.Id != UIFormType::UIDressMainForm;
}

/// He is elsewhere, or chooses a look, or hears what somebody thinks of it.
bool IsBusy() {
  auto* home = UIExtension::GetUIForm<UIMainForm>(UIFormType::UIMainForm);
  return (home && home->MakesRoom()) ||
         FindRow<DRUIForm>([](const DRUIForm& form) { return IsOtherPage(form) && UIExtension::HasUIForm(form.Id); });
}

}  // namespace

bool Surprises::MayCome() {
  constexpr int64_t kFirstMinutes = 10 * TimeUtils::MinuteSeconds;
  return UserManager::Instance().TotalGameTime() >= kFirstMinutes && !MergeGuideManager::IsInGuide() &&
         !FormQueue::Instance().HasDialog() && !RewardDialog::IsToCome() && !IsBusy();
}

}  // namespace game
