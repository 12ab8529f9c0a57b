#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "engine/base/values/Fields.h"
#include "engine/base/values/OrderedMap.h"
#include "game/core/utils/TimeUtils.h"
#include "game/player/energy/PowerScenes.h"

namespace game {

/// One point of energy, with when and why it was given.
struct PowerToken {
  FIELDS((sys_seconds, Time), (PowerSceneType, Source, PowerSceneType::Other))
};

struct PowerModel {
  static std::vector<PowerToken> OfNewPlayer() {
    constexpr int kCount = 100;
    return std::vector<PowerToken>(kCount, {TimeUtils::GetTimeStampSeconds(), PowerSceneType::Init});
  }

  FIELDS((std::vector<PowerToken>, Powers, OfNewPlayer()),  // oldest first
         (int, TotalPowerCost), (int, TotalPowerGet), (int, energy_cost_acc), (int, energy_get_acc),
         (sys_seconds, InfiniteStart), (int64_t, InfiniteTime),  // since when and how long boxes are free
         (bool, InfiniteIsOver),  // the free time was found to be over; the clock may have been ahead
         ((engine::OrderedMap<std::string, int>), BoxCosts),  // energy used by each box
         (sys_seconds, LastRecoverTime))                      // 0 while there is nothing to restore
};

}  // namespace game
