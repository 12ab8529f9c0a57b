#include "engine/store/Settings.h"
#include "game/Rooms.h"
#include "game/analytics/TLog.h"
#include "game/analytics/events/HomeEvents.h"
#include "game/analytics/events/UserProperties.h"
#include "game/analytics/experiments/ABTestHelper.h"
#include "game/analytics/health/RecordFailStateHelper.h"
#include "game/analytics/install/ATTManager.h"
#include "game/analytics/install/AttributionManager.h"
#include "game/analytics/install/CampaignHelper.h"
#include "game/analytics/install/RFMHelper.h"
#include "game/analytics/records/Facts.h"
#include "game/analytics/records/Snapshot.h"
#include "game/core/Moments.h"
#include "game/debug/TestConfig.h"

namespace game {
namespace {

void TellBeginning() {
  const bool agreed = engine::Settings::Instance().GetBool("EULA");
  TLog::LoadingDataGenerate(agreed ? 1 : 0);
  if (!agreed) TLog::UserSetInitData();
  TLog::MarkTest();
  Facts::Instance().ListOwnerless();
}

}  // namespace

void Rooms::Analytics() {
  Moments& moments = Moments::Instance();
  moments.Fill("WhiteListSwitch::RequestSwitch", WhiteListSwitch::RequestSwitch);
  moments.Fill("ATTManager::Init", [] { ATTManager::Instance().Init(); });
  moments.Fill("TLog::ThinkingInit", TLog::ThinkingInit);
  moments.Fill("AttributionManager::RequestSelfAttribution",
               [] { AttributionManager::Instance().RequestSelfAttribution(); });
  moments.Fill("RFMHelper::Init", [] { RFMHelper::Instance().Init(); });
  moments.Fill("CampaignHelper::Init", [] { CampaignHelper::Instance().Init(); });
  moments.Fill("RecordFailStateHelper::Init", RecordFailStateHelper::Init);
  moments.Fill("ABTestHelper::InitLaunchExp", [] { ABTestHelper::Instance().InitLaunchExp(); });
  moments.Fill("the records of the beginning", TellBeginning);
  moments.Fill("SnapShotManager::UploadSnapShot", [] { SnapShotManager::Instance().UploadSnapShot(); });
}

}  // namespace game
