/*
 * Saves the time of the last visit every minute and at each pause, and on return restores energy,
 * works out the time away and tells the listeners.
 */
#include "game/player/days/OfflineManager.h"

#include <algorithm>

#include "game/core/services/CDManager.h"
#include "game/core/services/EventManager.h"
#include "game/core/utils/TimeUtils.h"
#include "game/player/days/OfflineProxy.h"
#include "game/player/energy/PowerProxy.h"
#include "game/player/login/LoginEngine.h"
#include "game/player/profile/UserProxy.h"
#include "game/player/saving/ProxyManager.h"

namespace game {

void OfflineManager::Init() {
  constexpr int64_t kMinute = 60'000;
  CatchUp();
  CDManager::Instance().AddCDer(0, engine::On<&OfflineManager::SaveLeaveTime>(this), kMinute);
}

void OfflineManager::OnPaused(bool paused) {
  if (!ProxyManager::Instance().HasLoaded()) return;
  if (paused) {
    SaveOfflineData();
  } else {
    CatchUp();
  }
}

// Also called regularly during the game, because no pause is announced when it is killed.
void OfflineManager::SaveLeaveTime(int64_t) {
  OfflineProxy& offline = *ProxyManager::Get<OfflineProxy>();
  offline.Model().LeaveTime = TimeUtils::GetTimeStampSeconds();
  offline.Save();
}

// The order matters: listeners of Leaving add up their times first, so that SaveAll still includes
// them.
void OfflineManager::SaveOfflineData() {
  SaveLeaveTime();
  Leaving();
  ProxyManager::Instance().SaveAll();
  LoginEngine::Instance().UploadProfile("pause");
}

void OfflineManager::CatchUp() {
  // Read before SaveLeaveTime overwrites it with the present.
  const sys_seconds left = ProxyManager::Get<OfflineProxy>()->Model().LeaveTime;
  SaveLeaveTime();
  // No earlier visit is saved, so there is nothing to catch up on and Back isn't sent.
  if (left == TimeUtils::kNever) return;
  Power().CatchUp();
  // A clock that was set back would give a negative time; it counts as 0.
  away_ = std::max<int64_t>(TimeUtils::SecondsSince(left), 0);
  User().RefershLevelUpTime(false, away_);
  EventManager::Instance().NotifyEvent(EventId::BackFromBackground);
  Back();
}

}  // namespace game
