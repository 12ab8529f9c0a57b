#include "game/analytics/events/AdEvents.h"

#include "engine/base/run/PerRun.h"
#include "engine/store/Preferences.h"
#include "game/analytics/events/Milestone.h"
#include "game/core/testing/DebugLogHelper.h"

namespace game::TLog {
namespace {

// Whether the first ad of this run was shown on the player's first day. Stays the same past midnight.
bool FirstAdOnFirstDay() {
  static engine::PerRun<std::optional<bool>> first;
  if (!*first) *first = OnFirstDay();
  return **first;
}

int IncrementCount(const char* preference) {
  engine::Preferences& preferences = engine::Preferences::Instance();
  const int count = preferences.GetInt(preference) + 1;
  preferences.SetInt(preference, count);
  return count;
}

constexpr int kLastShown = 30, kLastClick = 20;

}  // namespace

void ActiveDAdShownT(int count) {
  constexpr int kEvery = 5;
  if (!FirstAdOnFirstDay() || count > kLastShown) return;
  Milestone("active1_ad_shown_", (count - 1) / kEvery * kEvery + kEvery);
  if (count % 2 == 0) Milestone("active1_ad_imp_", count);
}

void ActiveDAdClickT(int count) {
  if (FirstAdOnFirstDay() && count <= kLastClick) Milestone("active1_ad_click_", count);
}

void AddAdShowCount() {
  const int count = IncrementCount("kAdTotalShowCountKey");
  if (count % 2 == 0 && count <= kLastShown) Milestone("ad_shown_", count);
}

void AddAdClickCount() {
  const int count = IncrementCount("kAdTotalClickCountKey");
  if (count <= kLastClick) Milestone("ad_click_", count);
}

void AdTrackingGuideImp() {
  Record("ad_tracking_guide_imp", {});
  DebugLogHelper::LogCommond("ad_tracking_guide_imp");
}

void AdTrackingImp() {
  Record("ad_tracking_imp", {});
  DebugLogHelper::LogCommond("ad_tracking_imp");
}

void AdTrackingAction(std::string_view action) {
  Record("ad_tracking_action", {{"action", std::string(action)}});
  DebugLogHelper::LogCommond("ad_tracking_action_" + std::string(action));
}

}  // namespace game::TLog
