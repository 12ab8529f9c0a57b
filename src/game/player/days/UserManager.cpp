/*
 * Adds up the seconds of play, for today and in total, and keeps them in Preferences. Init loads
 * them and then lets OnFrame count; Store writes them back about once a minute and at each pause.
 * CheckDay clears today's sum when DailyManager announces a day, and again before each write.
 */
#include "game/player/days/UserManager.h"

#include "engine/base/run/Clock.h"
#include "engine/store/Preferences.h"
#include "game/analytics/install/UserLTManager.h"
#include "game/analytics/records/Facts.h"
#include "game/core/utils/TimeUtils.h"
#include "game/player/days/DailyManager.h"

namespace game {
namespace {

constexpr const char* kToday = "GameTimeToday";
constexpr const char* kTotal = "TotalGameTime";
constexpr const char* kDay = "GameTimeDay";

}  // namespace

void UserManager::Init() {
  const engine::Preferences& preferences = engine::Preferences::Instance();
  stored_ = total_ = preferences.GetInt(kTotal);
  day_ = engine::DateTime::TryParse(preferences.GetString(kDay)).value_or(engine::DateTime());
  today_ = preferences.GetInt(kToday);
  CheckDay();
  DailyManager::Instance().DayChanged.Add(engine::On<&UserManager::CheckDay>(this));
  // Set only after the saved values are loaded. Until then OnFrame and OnPaused do nothing, or a
  // pause would write zeros over the saved times.
  counting_ = true;

  Facts& facts = Facts::Instance();
  facts.Provide("game_duration", [this] { return GameTimeToday(); });
  facts.Provide("total_game_duration", [this] { return TotalGameTime(); });
  facts.Provide("day_number", UserLTManager::LT);
  facts.Provide("activate_second", UserLTManager::ActivateSecond);
  facts.Provide("user_first_appversion", UserLTManager::GetActivateVersionInt);
}

void UserManager::OnFrame(float) {
  constexpr double kSecondsBetween = 60;
  if (!counting_) return;
  today_ += engine::Clock::Instance().RealDelta();
  total_ += engine::Clock::Instance().RealDelta();
  if (total_ - stored_ >= kSecondsBetween) Store();
}

void UserManager::OnPaused(bool paused) {
  if (counting_ && paused) Store();
}

void UserManager::CheckDay() {
  if (!TimeUtils::IsNewDay(day_)) return;
  day_ = TimeUtils::GetToday();
  today_ = 0;
}

void UserManager::Store() {
  // The day and its seconds are written together, so an old day's time must be cleared first.
  CheckDay();
  engine::Preferences& preferences = engine::Preferences::Instance();
  preferences.SetString(kDay, day_.ToIso());
  preferences.SetInt(kToday, static_cast<int>(today_));
  preferences.SetInt(kTotal, static_cast<int>(total_));
  // Keeps the fraction that the saved whole seconds drop: at 130.4 it saves 130, and the next
  // write is due at 190.4.
  stored_ = total_;
}

}  // namespace game
