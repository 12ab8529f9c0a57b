#pragma once

#include <string>

#include "engine/base/text/Json.h"
#include "engine/base/values/OrderedMap.h"

namespace game {

/// Keys for how far the player is in a timed event. The values are saved as numbers.
namespace ActivityStageType {
constexpr const char* InForecast = "InForecast";      ///< 1 announced, 2 begun
constexpr const char* RunningFirst = "RunningFirst";  ///< 1 begun, 2 the player has been welcomed
constexpr const char* Running = "Running";
constexpr const char* RunningAndReachMaxLevel = "RunningAndReachMaxLevel";
constexpr const char* RunningButFinished = "RunningButFinished";  ///< nothing is left to win
}  // namespace ActivityStageType
using ActivityStages = engine::OrderedMap<std::string, int>;

}  // namespace game
