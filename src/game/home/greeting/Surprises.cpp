#include "game/home/greeting/Surprises.h"

#include "game/core/utils/TimeUtils.h"
#include "game/guides/MergeGuideManager.h"
#include "game/player/days/UserManager.h"
#include "game/ui/FormQueue.h"
#include "game/ui/dialogs/rewards/RewardDialog.h"

namespace game {

bool Surprises::MayCome() {
  constexpr int64_t kFirstMinutes = 10 * TimeUtils::MinuteSeconds;
  return UserManager::Instance().TotalGameTime() >= kFirstMinutes && !MergeGuideManager::IsInGuide() &&
         !FormQueue::Instance().HasDialog() && !RewardDialog::IsToCome();
}

}  // namespace game
