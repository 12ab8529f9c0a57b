#include "game/core/services/CountDownHelper.h"

#include <utility>

#include "engine/base/text/Numbers.h"
#include "engine/store/Preferences.h"

namespace game {

CountDownHelper::CountDownHelper(std::string since, std::string length)
    : since_(std::move(since)), length_(std::move(length)) {}

void CountDownHelper::SetCurrentCd(int64_t seconds) {
  engine::Preferences::Instance().SetString(since_, engine::ToText(TimeUtils::GetTimeStampSeconds()));
  engine::Preferences::Instance().SetInt(length_, static_cast<int>(seconds));
}

int64_t CountDownHelper::CurrentCd() const {
  const engine::Preferences& preferences = engine::Preferences::Instance();
  const int length = preferences.GetInt(length_);
  if (length == 0) return 0;
  return TimeUtils::TimeLeftSince(engine::ParseOr(preferences.GetString(since_), sys_seconds()), length);
}

sys_seconds CountDownHelper::End() const {
  const engine::Preferences& preferences = engine::Preferences::Instance();
  const std::chrono::seconds length(preferences.GetInt(length_));
  if (length.count() == 0) return TimeUtils::kNever;
  return engine::ParseOr(preferences.GetString(since_), sys_seconds()) + length;
}

}  // namespace game
