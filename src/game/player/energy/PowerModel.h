#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "engine/base/values/Fields.h"
#include "engine/base/values/OrderedMap.h"
#include "game/core/utils/TimeUtils.h"
#include "game/player/energy/PowerScenes.h"

namespace game {

/// One point of energy, with when and why it was given. Times are Unix timestamps.
struct PowerToken {
  FIELDS((int64_t, Time), (PowerSceneType, Source, PowerSceneType::Other))
};

struct PowerModel {
  static std::vector<PowerToken> OfNewPlayer() {
    constexpr int kCount = 100;
    return std::vector<PowerToken>(kCount, {TimeUtils::GetTimeStampSeconds(), PowerSceneType::Init});
  }

  FIELDS((std::vector<PowerToken>, Powers, OfNewPlayer()),  // oldest first
         (int, TotalPowerCost), (int, TotalPowerGet), (int, energy_cost_acc), (int, energy_get_acc),
         (int64_t, InfiniteStart), (int64_t, InfiniteTime),  // since when and for how long boxes are free; 0 for never
         (bool, InfiniteIsOver),  // the free time was found to be over; the clock may have been ahead
         ((engine::OrderedMap<std::string, int>), BoxCosts),  // energy used by each box
         (int64_t, LastRecoverTime))                          // 0 while there is nothing to restore
};

}  // namespace game
