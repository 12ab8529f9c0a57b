#include "game/player/days/OfflineManager.h"

#include <algorithm>
#include <utility>

#include "game/core/services/EventManager.h"
#include "game/core/utils/TimeUtils.h"
#include "game/player/days/OfflineProxy.h"
#include "game/player/energy/PowerProxy.h"
#include "game/player/login/LoginEngine.h"
#include "game/player/profile/UserProxy.h"
#include "game/player/saving/ProxyManager.h"

namespace game {

void OfflineManager::Init() {
  MakeUp();
}

void OfflineManager::OnPaused(bool paused) {
  if (!ProxyManager::Instance().HasLoaded()) return;
  if (paused) {
    SaveOfflineData();
  } else {
    MakeUp();
  }
}

void OfflineManager::SaveOfflineData() {
  OfflineProxy& offline = *ProxyManager::Get<OfflineProxy>();
  offline.Model().LeaveTime = TimeUtils::GetTimeStampSeconds();
  Leaving();
  ProxyManager::Instance().SaveAll();
  LoginEngine::Instance().UploadProfile("pause");
}

void OfflineManager::MakeUp() {
  OfflineProxy& offline = *ProxyManager::Get<OfflineProxy>();
  const int64_t left = std::exchange(offline.Model().LeaveTime, 0);
  if (left == 0) return;
  offline.Save();
  ProxyManager::Get<PowerProxy>()->CatchUp();
  const int64_t away = std::max<int64_t>(TimeUtils::GetTimeStampSeconds() - left, 0);
  ProxyManager::Get<UserProxy>()->RefershLevelUpTime(false, away);
  EventManager::Instance().NotifyEvent(EventId::BackFromBackground);
  Back();
}

}  // namespace game
