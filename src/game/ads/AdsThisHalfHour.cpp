#include "game/ads/AdsThisHalfHour.h"

#include "engine/base/text/Numbers.h"
#include "engine/store/Preferences.h"
#include "game/core/utils/TimeUtils.h"

namespace game::AdsThisHalfHour {
namespace {

constexpr const char *kCount = "FilmsOfHalfHour", *kSince = "FilmsOfHalfHourSince";
constexpr int64_t kLength = 30 * TimeUtils::MinuteSeconds;

// Returns when the current half hour began. Starts a new one, and counts from 0 again, if it is over.
sys_seconds Begun() {
  engine::Preferences& saved = engine::Preferences::Instance();
  const std::string known = saved.GetString(kSince);
  sys_seconds begun = engine::ParseOr(known, TimeUtils::GetTimeStampSeconds());
  const int64_t over = TimeUtils::TimePassed(begun) / kLength;
  begun += std::chrono::seconds(over * kLength);
  if (over > 0) saved.SetInt(kCount, 0);
  if (engine::ToText(begun) != known) saved.SetString(kSince, engine::ToText(begun));
  return begun;
}

}  // namespace

void Add() {
  engine::Preferences::Instance().SetInt(kCount, Count() + 1);
}

int Count() {
  Begun();
  return engine::Preferences::Instance().GetInt(kCount);
}

int64_t SecondsLeft() {
  sys_seconds begun = Begun();
  return TimeUtils::TimeLeft(begun, kLength);
}

}  // namespace game::AdsThisHalfHour
