#include "game/core/services/SavedCountdown.h"

#include <utility>

#include "engine/base/text/Numbers.h"
#include "engine/store/Preferences.h"
#include "game/core/utils/TimeUtils.h"

namespace game {

SavedCountdown::SavedCountdown(std::string since, std::string length)
    : since_(std::move(since)), length_(std::move(length)) {}

void SavedCountdown::Start(int64_t seconds) {
  engine::Preferences::Instance().SetString(since_, engine::ToText(TimeUtils::GetTimeStampSeconds()));
  engine::Preferences::Instance().SetInt(length_, static_cast<int>(seconds));
}

int64_t SavedCountdown::SecondsLeft() const {
  const engine::Preferences& preferences = engine::Preferences::Instance();
  const int length = preferences.GetInt(length_);
  if (length == 0) return 0;
  return TimeUtils::TimeLeftSince(engine::ParseOr(preferences.GetString(since_), int64_t{0}), length);
}

int64_t SavedCountdown::End() const {
  const engine::Preferences& preferences = engine::Preferences::Instance();
  const int length = preferences.GetInt(length_);
  return length == 0 ? 0 : engine::ParseOr(preferences.GetString(since_), int64_t{0}) + length;
}

}  // namespace game
