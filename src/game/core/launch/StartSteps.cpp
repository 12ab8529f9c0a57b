/*
 * Lists what has to be done at the start of the game, as four tables of named steps for different
 * moments of the launch. Nothing runs here: the functions at the end only return views of the
 * tables, and whoever walks through them does the work. Within a table the order matters where one
 * step prepares another, so a new step belongs behind those it relies on.
 */
#include "game/core/launch/StartSteps.h"

#include "engine/base/run/Log.h"
#include "engine/base/text/Format.h"
#include "game/ads/JLAdManager.h"
#include "game/analytics/TLog.h"
#include "game/analytics/experiments/ABTestHelper.h"
#include "game/analytics/health/RecordFailStateHelper.h"
#include "game/analytics/install/ATTManager.h"
#include "game/analytics/install/AttributionManager.h"
#include "game/analytics/install/CampaignHelper.h"
#include "game/analytics/install/RFMHelper.h"
#include "game/analytics/records/Snapshot.h"
#include "game/core/GameEntry.h"
#include "game/core/assets/PrefabPoolManager.h"
#include "game/core/launch/patch/ResBundleInfoManager.h"
#include "game/core/services/CDManager.h"
#include "game/core/utils/AppUtility.h"
#include "game/debug/TestConfig.h"
#include "game/merge/board/Deliveries.h"
#include "game/merge/board/records/MergeProxy.h"
#include "game/merge/board/rows/GameConfig.h"
#include "game/merge/collection/CollectionManager.h"
#include "game/merge/collection/MergeCollProxy.h"
#include "game/player/days/DailyManager.h"
#include "game/player/days/OfflineManager.h"
#include "game/player/days/UserLTManager.h"
#include "game/player/days/UserManager.h"
#include "game/player/energy/PowerManager.h"
#include "game/player/net/NetManager.h"
#include "game/player/net/ServerTime.h"
#include "game/player/saving/ProxyManager.h"
#include "game/shop/PurchaseProxy.h"

namespace game {
namespace {

// Sends the versions of the app and of the resources. Each number goes out both as the first and
// as the current version, on every call; this function doesn't distinguish a first start from a
// later one.
void TellVersions() {
  const int app = AppUtility::GetAppVersionCode(), resources = ResBundleInfoManager::Instance().ThinkLocalVersion();
  TLog::ThinkingUserFirstAppVersion(app);
  TLog::ThinkingUserAppVersion(app);
  TLog::ThinkingUserFirstResourceVersion(resources);
  TLog::ThinkingUserResourceVersion(resources);
  // The resource version is also kept as text in the settings, and Save has to follow so that it
  // is included.
  GameEntry::Setting().SetString("CurrentResVersion", engine::ToText(resources));
  GameEntry::Setting().Save();
}

/// Only a player without a board can still get another one.
void ChooseBoardVersion() {
  // A stored "MergeProxy" entry is taken as the sign of an existing board. Such a player leaves
  // before the experiment is asked for a group.
  if (GameEntry::Setting().Has("MergeProxy")) return;
  // The group is used only for the log here; nothing is returned to the launch.
  const int group = ABTestHelper::Instance().IsInMergeVersion2Exp(true);
  engine::Log::Info(engine::Format("TriggerLaunchAppExp() IsInMergeVersion2Exp: {0}", group));
}

// Reports the start as 1 if the "EULA" setting is true and as 0 otherwise. Until the player has
// agreed, the initial user data is sent as well, so this can happen at more than one start.
void TellBeginning() {
  const bool agreed = GameEntry::Setting().GetBool("EULA");
  TLog::LoadingDataGenerate(agreed ? 1 : 0);
  if (!agreed) TLog::UserSetInitData();
  TLog::MarkTest();
}

// The lambdas fetch their instances only when a step is run, so building this constant table
// creates no manager. NetManager comes first, ahead of the steps that request something.
constexpr Step kBesideLaunchPage[] = {
    {"NetManager::Init", [] { NetManager::Instance().Init(); }},
    {"JLAdManager::Init", [] { JLAdManager::Instance().Init(); }},
    {"WhiteListSwitch::RequestSwitch", WhiteListSwitch::RequestSwitch},
    {"ATTManager::Init", [] { ATTManager::Instance().Init(); }},
    {"ServerTime::RequestServerTS", [] { ServerTime::Instance().RequestServerTS(); }},
    {"TLog::ThinkingInit", TLog::ThinkingInit},
    {"UserManager::Init", [] { UserManager::Instance().Init(); }},
};

// TellVersions sends its numbers through TLog, whose ThinkingInit is a step of the table above.
// Keep that order if steps are moved between the tables.
constexpr Step kAfterLaunchPage[] = {
    {"AttributionManager::RequestSelfAttribution", [] { AttributionManager::Instance().RequestSelfAttribution(); }},
    {"the versions", TellVersions},
};

// The choice of the board's version comes before MergeProxy is registered, because it depends on
// whether the settings hold a board yet. All three proxies are registered before the one call of
// InitProxy. PrefabPoolManager::Init needs the table of persons: without it, only the two machines
// would be entered, and a second call would not add the rest.
constexpr Step kWithTables[] = {
    {"the version of the board", ChooseBoardVersion},
    {"GameConfig::Init", GameConfig::Init},
    {"the player's board", [] { ProxyManager::Instance().Register<MergeProxy>(); }},
    {"the player's discoveries", [] { ProxyManager::Instance().Register<MergeCollProxy>(); }},
    {"the player's purchases", [] { ProxyManager::Instance().Register<PurchaseProxy>(); }},
    {"ProxyManager::InitProxy", [] { ProxyManager::Instance().InitProxy(); }},
    {"things for the board", Deliveries::Begin},
    {"PrefabPoolManager::Init", [] { PrefabPoolManager::Instance().Init(); }},
};

// An entry with a name alone leaves the rest of its Step at the default values; the name still
// keeps its place in the order. The records of the beginning come right before the snapshot, which
// is uploaded last.
constexpr Step kBeforeFirstScene[] = {
    {"RFMHelper::Init", [] { RFMHelper::Instance().Init(); }},
    {"PurchaseProxy::InitPackModel", [] { Shop().InitPackModel(); }},
    {"CampaignHelper::Init", [] { CampaignHelper::Instance().Init(); }},
    {"JLAdManager::UpdateAdBlock", JLAdManager::UpdateAdBlock},
    {"DressUpHelper::InitLastChapterFileIndex"},
    {"StoryLineManager::Init"},
    {"DressUpManager::Init"},
    {"LiveCDManager::CheckCountDownData"},
    {"LiveCDManager::CheckThreeMatchGameFail"},
    {"EmailManager::RequestAsyncClientInfo"},
    {"RecordFailStateHelper::Init", RecordFailStateHelper::Init},
    {"CDManager::Init", [] { CDManager::Instance().Init(); }},
    {"OfflineManager::Init", [] { OfflineManager::Instance().Init(); }},
    {"DailyManager::Init", [] { DailyManager::Instance().Init(); }},
    {"PowerManager::Init", [] { PowerManager::Instance().Init(); }},
    {"BranchStoryManager::Init"},
    {"CollectionManager::Init", [] { CollectionManager::Instance().Init(); }},
    {"LuckyWheelManager::Init"},
    {"MergeUIGuideManager::Init"},
    {"EndlessGiftManager::Init"},
    {"CoinMatchManager::Init"},
    {"MergeGuideManager::Init"},
    {"MergeOrderProxy::CheckDynamicOrderCreateTooEarly"},
    {"ActivityManager::Init"},
    {"the records of the beginning", TellBeginning},
    {"SnapShotManager::UploadSnapShot", [] { SnapShotManager::Instance().UploadSnapShot(); }},
};

}  // namespace

// The view refers to a constant array that lives as long as the program, so callers may keep it.
// The same holds for the three functions below.
std::span<const Step> StartSteps::BesideLaunchPage() {
  return kBesideLaunchPage;
}

std::span<const Step> StartSteps::AfterLaunchPage() {
  return kAfterLaunchPage;
}

std::span<const Step> StartSteps::WithTables() {
  return kWithTables;
}

std::span<const Step> StartSteps::BeforeFirstScene() {
  return kBeforeFirstScene;
}

}  // namespace game
