#include "game/core/utils/DailyCounter.h"

#include "engine/base/text/Numbers.h"
#include "engine/store/Preferences.h"
#include "game/core/net/RealTimeManager.h"
#include "game/core/utils/TimeUtils.h"

namespace game {

using engine::Preferences;

DailyCounter::DailyCounter(const std::string& key, bool exceptFirstDay, bool isServerTime)
    : dateKey_("daily_" + key + "_date"),
      timesKey_("daily_" + key + "_times"),
      exceptFirstDay_(exceptFirstDay),
      isServerTime_(isServerTime) {}

int DailyCounter::Count() {
  Preferences& store = Preferences::Instance();
  if (exceptFirstDay_ && !store.HasKey(dateKey_)) {
    store.SetInt(timesKey_, kFirstDayBaseCount);
    StampToday();
  }
  return IsToday() ? store.GetInt(timesKey_) : 0;
}

engine::DateTime DailyCounter::Day() const {
  return {engine::ParseOr<int64_t>(Preferences::Instance().GetString(dateKey_), 0)};
}

void DailyCounter::Add() {
  const int count = Count();
  // Counting must never reach the value that marks a first day.
  const bool stays = exceptFirstDay_ && count == kFirstDayBaseCount - 1;
  Preferences::Instance().SetInt(timesKey_, stays ? count : count + 1);
  StampToday();
}

bool DailyCounter::IsToday() const {
  if (isServerTime_) return TimeUtils::IsSameDay(Day(), RealTimeManager::Instance().GetRealTime());
  return !TimeUtils::IsNewDay(Day());
}

void DailyCounter::StampToday() {
  if (isServerTime_) {
    RealTimeManager::Instance().GetRealTime([dateKey = dateKey_](engine::DateTime now) {
      Preferences::Instance().SetString(dateKey, engine::ToText(now.ticks));
    });
    return;
  }
  Preferences::Instance().SetString(dateKey_, engine::ToText(engine::DateTime::Now().ticks));
}

}  // namespace game
