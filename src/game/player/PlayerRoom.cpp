// The player's saved state (User(), Power()): money, energy, rewards, days and log-in. lessons/ keeps what the guides
// have explained already. Rooms built on this one are called through the slots in PlayerHooks.

#include "game/Rooms.h"
#include "game/analytics/records/Facts.h"
#include "game/core/Moments.h"
#include "game/core/net/NetManager.h"
#include "game/core/net/ServerTime.h"
#include "game/core/services/CDManager.h"
#include "game/core/testing/TestConfig.h"
#include "game/player/days/DailyManager.h"
#include "game/player/days/OfflineManager.h"
#include "game/player/days/UserManager.h"
#include "game/player/energy/PowerManager.h"
#include "game/player/profile/RFMHelper.h"
#include "game/player/saving/ProxyManager.h"
#include "game/player/saving/SaveVersion.h"

// The singletons are looked up inside the lambdas, so they are reached when a step runs and not
// when it is registered.
void game::Rooms::Player() {
  Facts::Instance().Provide("RFM_id", [] { return RFMHelper::Instance().GetRFMGroupId(); });
  Moments& moments = Moments::Instance();
  moments.Register("NetManager::Init", [] { NetManager::Instance().Init(); });
  moments.Register("ServerTime::RequestServerTS", [] { ServerTime::Instance().RequestServerTS(); });
  // Reads Preferences and no proxy, so it doesn't need InitProxy to have run. It also adds a
  // listener to DayChanged, which DailyManager::Init may already send.
  moments.Register("UserManager::Init", [] { UserManager::Instance().Init(); });
  moments.Register("ProxyManager::InitProxy", [] {
    // Both calls share one step, which fixes their order: the version check comes before the
    // proxies are set up.
    SaveVersion::Check();
    ProxyManager::Instance().InitProxy();
  });
  moments.Register("ProxyManager::ReportUnsaved", [] {
    // Tested when the step runs; without debugging no timer is added at all.
    if (!TestConfig::IsEnableDebug()) return;
    CDManager::Instance().AddCDer(
        0, [](int64_t) { ProxyManager::Instance().ReportUnsaved(); }, 1000);
  });
  moments.Register("RFMHelper::Init", [] { RFMHelper::Instance().Init(); });
  // This step, DailyManager::Init and PowerManager::Init read proxies at once, so they need
  // ProxyManager::InitProxy to have run.
  moments.Register("OfflineManager::Init", [] { OfflineManager::Instance().Init(); });
  moments.Register("DailyManager::Init", [] { DailyManager::Instance().Init(); });
  moments.Register("PowerManager::Init", [] { PowerManager::Instance().Init(); });
  moments.Register("DailyManager::EnterFashion", [] { DailyManager::Instance().EnterFashion(); });
  moments.Register("DailyManager::EnterMergeGame", [] { DailyManager::Instance().EnterMergeGame(); });
}
