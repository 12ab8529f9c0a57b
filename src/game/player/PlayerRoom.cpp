#include "game/Rooms.h"
#include "game/core/Moments.h"
#include "game/player/days/DailyManager.h"
#include "game/player/days/OfflineManager.h"
#include "game/player/days/UserManager.h"
#include "game/player/energy/PowerManager.h"
#include "game/player/net/NetManager.h"
#include "game/player/net/ServerTime.h"
#include "game/player/saving/ProxyManager.h"
#include "game/player/saving/SaveVersion.h"

void game::Rooms::Player() {
  Moments& moments = Moments::Instance();
  moments.Fill("NetManager::Init", [] { NetManager::Instance().Init(); });
  moments.Fill("ServerTime::RequestServerTS", [] { ServerTime::Instance().RequestServerTS(); });
  moments.Fill("UserManager::Init", [] { UserManager::Instance().Init(); });
  moments.Fill("ProxyManager::InitProxy", [] {
    SaveVersion::Check();
    ProxyManager::Instance().InitProxy();
  });
  moments.Fill("OfflineManager::Init", [] { OfflineManager::Instance().Init(); });
  moments.Fill("DailyManager::Init", [] { DailyManager::Instance().Init(); });
  moments.Fill("PowerManager::Init", [] { PowerManager::Instance().Init(); });
  moments.Fill("DailyManager::EnterFashion", [] { DailyManager::Instance().EnterFashion(); });
  moments.Fill("DailyManager::EnterMergeGame", [] { DailyManager::Instance().EnterMergeGame(); });
}
