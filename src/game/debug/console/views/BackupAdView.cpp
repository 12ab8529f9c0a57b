#include "game/debug/console/views/BackupAdView.h"

#include "engine/base/run/Clock.h"
#include "engine/base/run/DateTime.h"
#include "engine/base/run/Log.h"
#include "engine/base/text/Format.h"
#include "engine/scene/Every.h"
#include "engine/store/Preferences.h"
#include "engine/ui/controls/InputField.h"
#include "engine/ui/layout/RequirePart.h"
#include "framework/outside/Outside.h"
#include "game/ads/AdsTuKey.h"
#include "game/ads/FallbackHandler.h"
#include "game/ads/JLAdManager.h"
#include "game/ads/pauses/AdUserGroupManager.h"
#include "game/core/utils/TimeUtils.h"
#include "game/match/levels/PuzzleMatchManager.h"
#include "game/ui/UIExtension.h"
#include "game/ui/UIManager.h"

namespace game {
namespace {

// One kind of ad. Its parts in the layout begin with its name.
struct Unit {
  std::string name;
  const framework::AdUnit& unit;
  TesterValue<std::string_view> override;
  const char *set, *reset, *check;
};
const Unit kUnits[] = {
    {"Reward", AdsTuKey::kReward, AdsTuKey::ADUnitRewardDebug, "主激励视频广告ID设置成功",
     "主激励视频广告ID已重置为默认", "主激励视频广告ID:"},
    {"BackupReward", AdsTuKey::kRewardBackup, AdsTuKey::ADUnitBackupRewardDebug, "备用激励视频广告ID设置成功",
     "备用激励视频广告ID已重置为默认", "备用激励视频广告ID:"},
    {"Inter", AdsTuKey::kInterBackup, AdsTuKey::ADUnitInterDebug, "插屏广告ID设置成功", "插屏广告ID已重置为默认",
     "插屏广告ID:"},
};

framework::Ads& NetworkOf(const Unit& unit) {
  return framework::Outside::Instance().AdsFor(unit.unit.format);
}

void ShowCached(const Unit& unit) {
  const std::string text = unit.check + unit.unit.id + " " + (NetworkOf(unit).Ready(unit.unit) ? "已缓存" : "未缓存");
  UIManager::Toast(text);
  engine::Log::Info("JLAdManager_BackupAd " + text);
}

void Bind(engine::SceneObject& page, const std::string& button, engine::Delegate<void()> action) {
  UIExtension::AddClickListener(engine::RequirePart<engine::Button>(page, button + "Btn"), std::move(action));
}

void BindUnit(engine::SceneObject& page, const Unit& unit) {
  auto& field = engine::RequirePart<engine::InputField>(page, unit.name + "Input");
  Bind(page, unit.name + "Set", [&] {
    unit.override.Set(field.Text());
    UIManager::Toast(unit.set);
  });
  Bind(page, unit.name + "Reset", [&] {
    field.SetText("");
    unit.override.Set("");
    UIManager::Toast(unit.reset);
  });
  Bind(page, unit.name + "Check", [&] { ShowCached(unit); });
  Bind(page, unit.name + "Clear", [&] {
    if (NetworkOf(unit).Ready(unit.unit)) NetworkOf(unit).Show(unit.unit, "");
  });
  Bind(page, unit.name + "Load", [&] {
    if (!NetworkOf(unit).Ready(unit.unit)) NetworkOf(unit).Load(unit.unit);
  });
}

void ResetAll() {
  for (const Unit& unit : kUnits) unit.override.Set("");
  UIManager::Toast("所有广告ID已重置为默认");
}

std::string DayOf(sys_seconds moment, std::string_view form) {
  return engine::Clock::Instance().LocalAt(moment).ToText(form);
}

}  // namespace

void BackupAdView::OnCreated() {
  for (const Unit& unit : kUnits) BindUnit(Object(), unit);
  Bind(Object(), "OnClickFallbackAdd", engine::On<&BackupAdView::AddFallback>(this));
  Bind(Object(), "OnClickFallbackReset", engine::On<&BackupAdView::ResetFallbacks>(this));
  Bind(Object(), "OnClickResetAll", ResetAll);
}

void BackupAdView::OnEnabled() {
  for (const Unit& unit : kUnits) {
    engine::RequirePart<engine::InputField>(Object(), unit.name + "Input").SetText(unit.override.Get());
  }
  DailyLimitText->SetText(engine::ToText(FallbackHandler::DailyCountLimit()));
  IntervalText->SetText(engine::ToText(FallbackHandler::IntervalConfig()));
  ShowCounts();
  Start(engine::Every(1, [this] { ShowSeen(); }));
}

void BackupAdView::ShowSeen() {
  AdUserGroupManager& groups = AdUserGroupManager::Instance();
  const std::string group = groups.GetRecordValue(PuzzleMatchManager::CurrentLevel());
  GroupText->SetText(engine::Format("{0}, {1} s between two", group, groups.ApplovinInterShowLimit()));
  AdsText->SetText(engine::ToText(JLAdManager::RewardAdTimes()));
}

void BackupAdView::ShowCounts() {
  const auto day = engine::TryParse<sys_seconds>(engine::Preferences::Instance().GetString("FallbackHandler_daily"));
  LastFallbackText->SetText(DayOf(FallbackHandler::LastFallbackTime(), "yyyy-MM-dd HH:mm:ss"));
  DailyCountText->SetText(engine::ToText(FallbackHandler::GetDailyCount()) +
                          (day ? "(" + DayOf(*day, "yyyy-MM-dd") + ")" : ""));
}

void BackupAdView::AddFallback() {
  if (!FallbackHandler::ShouldFallbackAdError()) return UIManager::Toast("不满足限制条件");
  UIManager::Toast("+1");
  ShowCounts();
}

void BackupAdView::ResetFallbacks() {
  FallbackHandler::SetLastFallbackTime(TimeUtils::kNever);
  FallbackHandler::ResetDailyCount();
  UIManager::Toast("信息已重置");
  LastFallbackText->SetText("0");
  DailyCountText->SetText("0");
}

}  // namespace game
