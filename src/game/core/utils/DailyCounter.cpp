#include "game/core/utils/DailyCounter.h"

#include "engine/base/text/Numbers.h"
#include "engine/store/Preferences.h"
#include "game/core/utils/TimeUtils.h"

namespace game {

using engine::Preferences;

DailyCounter::DailyCounter(const std::string& key, bool exceptFirstDay)
    : dateKey_("daily_" + key + "_date"), timesKey_("daily_" + key + "_times"), exceptFirstDay_(exceptFirstDay) {}

int DailyCounter::Count() {
  Preferences& store = Preferences::Instance();
  if (exceptFirstDay_ && !store.Has(dateKey_)) {
    store.SetInt(timesKey_, kFirstDayBaseCount);
    StampToday();
  }
  return TimeUtils::IsNewDay(Day()) ? 0 : store.GetInt(timesKey_);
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

void DailyCounter::StampToday() {
  if (!TimeUtils::IsNewDay(Day())) return;
  Preferences::Instance().SetString(dateKey_, engine::ToText(engine::DateTime::Now().ticks));
}

}  // namespace game
