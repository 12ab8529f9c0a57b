#include "game/debug/console/DebugDialog.h"

#include <algorithm>
#include <iterator>

#include "engine/base/text/Format.h"
#include "engine/scene/Every.h"
#include "engine/store/Preferences.h"
#include "engine/ui/controls/Button.h"
#include "engine/ui/graphics/Image.h"
#include "engine/ui/layout/RequirePart.h"
#include "framework/forms/DebuggerComponent.h"
#include "game/ads/JLAdManager.h"
#include "game/analytics/experiments/ABTestHelper.h"
#include "game/analytics/health/UsageAnalytics.h"
#include "game/analytics/install/AttributionManager.h"
#include "game/analytics/install/CampaignHelper.h"
#include "game/analytics/install/UserLTManager.h"
#include "game/chapter/StoryRecorder.h"
#include "game/core/GameEntry.h"
#include "game/core/TesterLog.h"
#include "game/core/services/NativeSample.h"
#include "game/core/testing/DebugLogHelper.h"
#include "game/core/testing/TestConfig.h"
#include "game/core/utils/Properties.h"
#include "game/core/utils/TimeUtils.h"
#include "game/debug/bot/AutoRunGame.h"
#include "game/debug/console/Commands.h"
#include "game/debug/console/DeskActions.h"
#include "game/match/levels/LevelConfigManager.h"
#include "game/match/levels/PuzzleMatchManager.h"
#include "game/player/days/OfflineManager.h"
#include "game/player/days/UserManager.h"
#include "game/player/lessons/GuideFlags.h"
#include "game/player/profile/UserProxy.h"
#include "game/ui/UIExtension.h"
#include "game/ui/UIManager.h"

namespace game {
namespace {

constexpr auto kPlace = "kpartMessage_DebugLog";

constexpr const char* kMediaSources[] = {"",
                                         "applovin_int",
                                         "snapchat_int",
                                         "bytedanceglobal_int",
                                         "Facebook Ads",
                                         "googleadwords_int",
                                         "mintegral_int",
                                         "engineads_int",
                                         "ironsource_int",
                                         "vungle_int",
                                         "wudiads_int"};

// Returns the player's place in the story, or the last known one if no chapter has begun yet.
std::string PlaceInStory() {
  const StoryRecorder& story = StoryRecorder::Instance();
  if (story.chapterId == 0) return engine::Preferences::Instance().GetString(kPlace, "0-0-0-0");
  return engine::Format("{0}-{1}-{2}-{3}", story.chapterId, story.scene, story.talk, story.order);
}

void Bind(engine::Toggle& toggle, bool on, engine::Delegate<void(bool)> change) {
  toggle.Show(on);
  UIExtension::AddClickListener(toggle, std::move(change));
}

void BlockAds(bool block) {
  JLAdManager::SetBlockAds(block);
  DebugLogHelper::LogCommond(block ? "开启广告屏蔽" : "关闭广告屏蔽");
  EventManager::Instance().NotifyEvent(EventId::WheelOrAdChanged);
}

void BlockAdCache(bool block) {
  JLAdManager::SetBlockAdCache(block);
  DebugLogHelper::LogCommond(block ? "开启广告缓存屏蔽" : "关闭广告缓存屏蔽");
}

// Logs the platform whose levels the server sends on request.
void LogPlatform(const char* name) {
  DebugLogHelper::LogCommond(engine::Format("设置平台为{0}", name));
}

std::string OrNone(const std::string& text) {
  return text.empty() ? "-" : text;
}

std::string SourceName(const std::string& source) {
  return source.empty() ? "Organic" : source;
}

void AllowRemoteLevels(bool allow) {
  ABTestHelper::Instance().SetAllowRemoteLevel(allow);
  DebugLogHelper::LogCommond(allow ? "使用远程关卡" : "禁用远程关卡");
}

}  // namespace

void DebugDialog::OnInit(const engine::Value& userData) {
  UGuiForm::OnInit(userData);
  UsageAnalytics::SetEnableLog(engine::Preferences::Instance().GetInt("Reporter_showUsage", 1) != 0);
  for (const auto actions : {DeskActions::Purse, DeskActions::Story, DeskActions::Levels, DeskActions::Machine}) {
    BindTesterActions(*this, *OrderInputField, actions());
  }
}

void DebugDialog::OnOpen(const engine::Value& userData) {
  UGuiForm::OnOpen(userData);
  SourceList->SetActive(false);
  ClickToMainInterface();
  BindToggles();
  Start(engine::Every(1, [this] {
    if (ProxyManager::Instance().HasLoaded()) ShowPlayer();
    ShowSource();
  }));
}

void DebugDialog::BindToggles() {
  engine::Preferences& preferences = engine::Preferences::Instance();
  Bind(*BlockGuideToggle, GuideFlags::IsBlocked(), GuideFlags::Block);
  Bind(*DebugInfoToggle, GameEntry::Debugger().ActiveWindow(),
       [](bool on) { GameEntry::Debugger().SetActiveWindow(on); });
  Bind(*Log4QAToggle, TestConfig::IsEnableLog(), [&preferences](bool on) {
    preferences.SetInt("more_log", on);
    // warns that so much detail slows the game down
    if (on) NativeSample::showNativeToast("打开的日志包含大量细节，所以游戏会卡顿");
  });
  Bind(*TgShowTaskDebugInfo, TestConfig::IsShowTaskDebugInfo.Get(),
       [](bool on) { TestConfig::IsShowTaskDebugInfo.Set(on); });
  Bind(*ADToggle, JLAdManager::BlockAds(), BlockAds);
  Bind(*ADCacheToggle, JLAdManager::BlockAdCache(), BlockAdCache);
  Bind(*LevelCtrlToggle, ABTestHelper::Instance().AllowRemoteLevel(), AllowRemoteLevels);
  Bind(*AndroidToggle, true, [](bool on) {
    if (on) LogPlatform("Android");
  });
  Bind(*IosToggle, false, [](bool on) {
    if (on) LogPlatform("IOS");
  });
}

// ---- the player's profile

void DebugDialog::ShowPlayer() {
  const UserModel& user = User().Model();
  ChapterID->SetText(engine::ToText(user.ChapterID));
  TaskID->SetText(engine::ToText(user.TaskListGroupID));
  DtVer->SetText("dt" + UserLTManager::GetDataTableVersion());
  CountryText->SetText(OrNone(CampaignHelper::Instance().Country()));
  LevelVersion->SetText(engine::Format("Android{0}", LevelConfigManager::Instance().LevelVersion()));
  LevelStrategy->SetText(DeskActions::DescribeStrategy());
  LevelCycleCount->SetText(engine::ToText(LevelConfigManager::Instance().RealLevelCircleIndex()));
  ExpText->SetText(OrNone(AsText(user.ABTestDiv)));
  ShowPlayTime();
}

void DebugDialog::ShowPlayTime() {
  const UserManager& days = UserManager::Instance();
  SinceText->SetText(PuzzleMatchManager::FirstOpenDate());
  AwayText->SetText(TimeUtils::FormatActivityTime(OfflineManager::Instance().SecondsAway()));
  PlayedText->SetText(TimeUtils::FormatActivityTime(days.TotalGameTime()));
  TodayText->SetText(TimeUtils::FormatActivityTime(days.GameTimeToday()));
}

void DebugDialog::ShowSource() {
  const std::string source = AttributionManager::Instance().MediaSource();
  MediaSource->SetText(OrNone(source));
  engine::RequirePart<engine::Label>(*AttributeDropdown, "Label").SetText(SourceName(source));
}

void DebugDialog::OpenDropdown() {
  const bool opens = !SourceList->Active();
  SourceList->SetActive(opens);
  if (!opens) return;
  UIExtension::ResumeChildren(
      static_cast<int>(std::size(kMediaSources)), *SourceRow, *Sources, [this](int index, engine::SceneObject& row) {
        engine::RequirePart<engine::Label>(row, "RowLabel").SetText(SourceName(kMediaSources[index]));
        engine::RequirePart<engine::Button>(row).SetClick([this, index] { SetAttributeValue(index); });
      });
}

void DebugDialog::SetAttributeValue(int index) {
  SourceList->SetActive(false);
  AttributionManager& attribution = AttributionManager::Instance();
  attribution.SetMediaSource(kMediaSources[index]);
  ShowSource();
  LevelConfigManager::Instance().LoadConfig();
  DebugLogHelper::LogCommond(engine::Format("渠道设置为{0}", attribution.MediaSource()));
}

void DebugDialog::OnFrame(float) {
  PartID->SetText(PlaceInStory());
}

void DebugDialog::OnDisabled() {
  UGuiForm::OnDisabled();
  engine::Preferences::Instance().SetString(kPlace, PlaceInStory());
}

// ---- tabs

void DebugDialog::ShowTab(int number) {
  engine::SceneObject* const pages[] = {MainITF.Get(),   ExpITF.Get(),      DebugLogITF.Get(), PriceTestITF.Get(),
                                        BackupITF.Get(), GamePassITF.Get(), AutoRunITF.Get()};
  for (int i = 0; i < std::ssize(pages); ++i) pages[i]->SetActive(i == number);
  for (int i = 0; i < Tabs->ChildCount(); ++i) {
    engine::RequirePart<engine::Image>(Tabs->Child(i), "Here").Object().SetActive(i == number);
  }
}

void DebugDialog::ClickToLogInterface() {
  constexpr int kLog = 2;
  ShowTab(kLog);
  ShowLog();
}

void DebugDialog::ShowLog() {
  constexpr size_t kMax = 50;
  constexpr float kMin = 552, kMargins = 12;
  const std::vector<std::string> entries = DebugLogHelper::GetLogCommond();
  std::string text;
  for (size_t i = 0; i < std::min(entries.size(), kMax); ++i) text += entries[entries.size() - 1 - i] + "\n";
  DebugLogText->SetText(text);
  const float height = DebugLogText->PreferredSize(DebugLogText->Object().Place().Width()).y;
  LogContent->Place().SetPivot({0.5f, 1});  // the log grows downwards
  LogContent->Place().SetAnchored({0, 0});
  LogContent->Place().SetHeight(std::max(kMin, height + kMargins));
}

void DebugDialog::ClearLog() {
  DebugLogHelper::ClearLog();
  ShowLog();
}

// ---- commands and the bot

void DebugDialog::ParseCommandWithParm() {
  if (HasPlayer()) game::ParseCommandWithParm(*this, OrderInputField->Text());
}

void DebugDialog::OneKeyAutoRun() {
  constexpr double kTimeScale = 20;
  CampaignHelper::Instance().CustomMediaSource("auto_run");
  DeskActions::EndStory();
  const bool skips = AutoRunGame::Setting::SkipStory.Get();
  AutoRunGame& bot = AutoRunGame::Instance();
  bot.SetRunParameter({.IgnoreStory = skips, .IgnoreTask = skips, .IgnoreDebugLog = true, .TimeScale = kTimeScale});
  bot.SwitchRun();
  GuideFlags::Block();
  Close();
}

}  // namespace game
