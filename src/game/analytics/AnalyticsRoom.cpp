// Analytics. events/ has a header for each subject, such as StoreEvents for payments. ABTestHelper tells which
// experiments the player is in, and install/ where they came from. Other rooms hand in the values that every event
// carries (see Facts), so this room doesn't need to know them.

#include "engine/base/run/PerRun.h"
#include "game/Rooms.h"
#include "game/ads/ATTManager.h"
#include "game/analytics/TLog.h"
#include "game/analytics/events/HomeEvents.h"
#include "game/analytics/events/UserProperties.h"
#include "game/analytics/experiments/ABTestHelper.h"
#include "game/analytics/health/RecordFailStateHelper.h"
#include "game/analytics/install/AttributionManager.h"
#include "game/analytics/install/CampaignHelper.h"
#include "game/analytics/records/Snapshot.h"
#include "game/core/Moments.h"
#include "game/core/testing/TestConfig.h"
#include "game/data/DataTableUtils.h"

namespace game {
namespace {

engine::PerRun<bool> comesFromFirstStory;

void ReportLaunch() {
  TLog::LoadingDataGenerate(*comesFromFirstStory ? 0 : 1);
  if (*comesFromFirstStory) TLog::UserSetInitData();
  TLog::MarkTest();
}

}  // namespace

void Rooms::Analytics() {
  DataTableUtils::RowMissing().Add([](const Properties& row) { TLog::Record("config_is_null", row); });
  Moments& moments = Moments::Instance();
  moments.Register("WhiteListSwitch::RequestSwitch", WhiteListSwitch::RequestSwitch);
  moments.Register("ATTManager::Init", [] { ATTManager::Instance().Init(); });
  moments.Register("TLog::ThinkingInit", TLog::ThinkingInit);
  moments.Register("AttributionManager::RequestSelfAttribution",
                   [] { AttributionManager::Instance().RequestSelfAttribution(); });
  moments.Register("CampaignHelper::Init", [] { CampaignHelper::Instance().Init(); });
  moments.Register("RecordFailStateHelper::Init", RecordFailStateHelper::Init);
  moments.Register("ABTestHelper::InitLaunchExp", [] { ABTestHelper::Instance().InitLaunchExp(); });
  moments.Register("MarkNewPlayer", [] { *comesFromFirstStory = true; });
  moments.Register("ReportLaunch", ReportLaunch);
  moments.Register("SnapShotManager::UploadSnapShot", [] { SnapShotManager::Instance().UploadSnapShot(); });
}

}  // namespace game
