#pragma once

#include <optional>

#include "game/core/net/NetManager.h"
#include "game/core/utils/TimeUtils.h"

namespace game {

struct TimeReply {
  FIELDS((sys_seconds, time))
};

/// Returns the time in a server's answer, or nullopt if there is none that makes sense.
inline std::optional<sys_seconds> TimeIn(const NetResponse<TimeReply>& response) {
  constexpr sys_seconds kYear10000 = std::chrono::sys_days(std::chrono::year(10000) / 1 / 1);
  if (!response.IsSucceedAndDataNotNull()) return std::nullopt;
  const sys_seconds time = response.data->time;
  return time > TimeUtils::kNever && time < kYear10000 ? std::optional(time) : std::nullopt;
}

}  // namespace game
