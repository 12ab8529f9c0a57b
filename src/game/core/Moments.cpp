#include "game/core/Moments.h"

#include <algorithm>
#include <iterator>
#include <stdexcept>
#include <string>
#include <vector>

#include "engine/base/run/Log.h"
#include "game/core/Awaited.h"

namespace game {
namespace {

const struct {
  Moment moment;
  std::vector<std::string_view> names;
} kMoments[] = {
    {Moment::LaunchPage,
     {"NetManager::Init", "JLAdManager::Init", "WhiteListSwitch::RequestSwitch", "ATTManager::Init",
      "ServerTime::RequestServerTS", "TLog::ThinkingInit", "UserManager::Init"}},
    {Moment::LaunchBarFull, {"SaveWarnings::Show", "NotificationManager::OnLoading"}},
    {Moment::TermsAccepted, {"AttributionManager::RequestSelfAttribution", "ReportVersions"}},
    {Moment::Tables,
     {"ChooseBoardVersion", "GameConfig::Init", "ProxyManager::InitProxy", "CharaGroupManager::CheckIsNewPlayer",
      "PrefabPoolManager::Init"}},
    {Moment::FirstScene,
     {"SaveWarnings::Show",
      "RFMHelper::Init",
      "PackPrices::InitPackModel",
      "CampaignHelper::Init",
      "JLAdManager::UpdateAdBlock",
      "ChapterFiles::InitLastChapterFileIndex",
      "StoryLineManager::Init",
      "DressUpManager::Init",
      "PuzzleMatchManager::Init",
      "LevelConfigManager::Init",
      "LiveCDManager::CheckCountDownData",
      "LevelStake::CheckThreeMatchGameFail",
      "EmailManager::RequestAsyncClientInfo",
      "RecordFailStateHelper::Init",
      "CDManager::Init",
      "ProxyManager::ReportUnsaved",
      "OfflineManager::Init",
      "DailyManager::Init",
      "PowerManager::Init",
      "BranchStoryManager::Init",
      "CollectionManager::Init",
      "MergeUIGuideManager::Init",
      "CoinMatchManager::Init",
      "GuideFlags::Repair",
      "MergeOrderProxy::CheckDynamicOrderCreateTooEarly",
      "ActivityManager::Init",
      "ReportLaunch",
      "SnapShotManager::UploadSnapShot",
      "ResourceTrial::OnFirstScene"}},

    {Moment::HomeEntered,
     {"DressUpHelper::SpawnCharacter", "NotificationManager::OnLandPage", "ChristLuckySpinDialog::WhenEntryHome",
      "ABTestHelper::InitLaunchExp", "CameraManager::ChangeViewPortType", "DailyManager::EnterFashion"}},
    {Moment::HomeLeft, {"DressUpHelper::DespawnCharacter"}},
    {Moment::HomeWithTaskGift, {"ChapterFinishRewardDialog::Open"}},
    {Moment::HomeWithChapters, {"ChapterCatalog::OpenAtHome"}},
    {Moment::HomeWithSideStories, {"BranchStoryDialog::OpenAtHome"}},
    {Moment::HomeFromStory, {"PiggyBankFillDialog::OpenFirst"}},
    {Moment::HomeOpened, {"IAPManager::FinishPendingPayments"}},
    {Moment::HomeReady,
     {"FinishWhatWasLeft", "PremiumUserPurchaseDialog::CheckShow", "PremiumUserManager::CheckDailyReward",
      "NewStoryUnlockDialog::CheckShouldShow", "WD2MergeMgr::OpenIfNews"}},
    {Moment::HomeIdle,
     {"PackEntries::CheckFirstOpen", "SeasonFlow::Check", "BranchStoryEntry::CheckStart",
      "ActivityManager::UpdateProcess", "WD2MergeMgr::OpenIfNews"}},
    {Moment::HomeAfterTask, {"PackEntryHelper::CheckPack", "ShowWhatTheTaskBrought"}},
    {Moment::CounterEntered, {"ReplaceLostBox", "FloatGiftManager::Init", "DailyManager::EnterMergeGame"}},
    {Moment::CounterUncovered,
     {"BoutiqueDayEndDialog::EndRun", "MergeGuideManager::NextGuide", "ActivityManager::UpdateProcess",
      "CoinMatchManager::EnterMerge", "ShowTasksOfTheDay", "DirectDoneMergeOrderMgr::OnEnterMergeScene"}},
    {Moment::CounterLeft, {"FloatGiftManager::UnInit", "MergeDebugDialog::ForgetOrders"}},

    {Moment::FirstStoryOver, {"WD2MergeMgr::StopAttributeBecauseOfTimeOut", "MarkNewPlayer"}},
    {Moment::ChapterOver, {"DressUpManager::SwitchChapterOrTaskGroup"}},
    {Moment::ReturningHome, {"InterAdUtils::CheckInterAdConfig"}},
    {Moment::SideStoryOver, {"BranchStoryManager::ExitBranchStory"}},
    {Moment::HomeFromSideStory, {"BranchStoryDialog::ShowBrought"}},
};

}  // namespace

Moments::Moments() {
  for (const auto& moment : kMoments) {
    for (const std::string_view name : moment.names) actions_[name] = nullptr;
    awaited->insert(moment.names.begin(), moment.names.end());
  }
}

void Moments::Register(std::string_view name, void (*action)()) {
  const auto known = actions_.find(name);
  if (known == actions_.end()) {
    throw std::invalid_argument("no moment of the game lists the action \"" + std::string(name) + "\"");
  }
  known->second = action;
  awaited->erase(name);
}

void Moments::Run(Moment moment) const {
  const auto& names = std::find_if(std::begin(kMoments), std::end(kMoments), [&](const auto& each) {
                        return each.moment == moment;
                      })->names;
  for (const std::string_view name : names) {
    if (const auto action = actions_.at(name)) engine::TryOrLog(name, action);
  }
}

}  // namespace game
