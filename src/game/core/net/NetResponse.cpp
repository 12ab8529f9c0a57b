#include "game/core/net/NetResponse.h"

#include <cmath>
#include <cstdlib>

#include "engine/base/run/Clock.h"
#include "engine/base/text/Format.h"
#include "game/core/utils/TimeUtils.h"

namespace game {

std::string LocalTimeZone() {
  constexpr int kHour = 60;
  const int64_t minutes = engine::Clock::Instance().ZoneOffset(TimeUtils::GetTimeStampSeconds()) / 60;
  return engine::Format("{0}{1:00}:{2:00}", minutes < 0 ? "-" : "+", std::abs(minutes) / kHour,
                        std::abs(minutes) % kHour);
}

}  // namespace game
