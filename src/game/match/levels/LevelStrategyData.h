#pragma once

#include <optional>
#include <string>
#include <vector>

#include "engine/base/values/Fields.h"

/// How the server fits the levels to the player.
namespace game {

/// Steps of a player's power, all of them added as they stand.
struct DynamicStrategyUserConfig {
  FIELDS((int, power_info),  // at the beginning
         (int, power_max), (int, power_min), (int, power_lose_add), (int, power_win_cut), (int, power_user_tools),
         (int, power_add_step))
};

struct DynamicStrategyLevelConfig {
  FIELDS((int, id), (int, hard_num),  // up to this power the level is hard
         (int, fail_time),            // from so many losses on the power rises
         (int, position),             // from 1 on it counts as hard, from 2 on as very hard
         (int, step_change), (int, show_next))
};

struct LevelDynamicStrategyData {
  FIELDS((bool, enable), (int, version), (std::optional<DynamicStrategyUserConfig>, user_config),
         (std::vector<DynamicStrategyLevelConfig>, level_config))
};

/// How a level went.
struct LevelStrategyAction {
  FIELDS((int, level_id), (int, status), (int, purchase_booster), (int, remain_limit), (int, use_booster))
};

/// How the next one is to be.
struct LevelStrategyResult {
  FIELDS((int, level_id), (std::string, mode), (int, combo), (int, inhibition_moves), (int, inhibition_percent),
         (double, promote_rate), (int, live_num), (int, layer), (int, step_change), (int, step_limit),
         (int, promote_rate_control_type))
};

struct LevelStrategyPredict {
  FIELDS((std::optional<LevelStrategyAction>, action), (std::optional<LevelStrategyResult>, result))
};

struct LevelStrategyPredictData {
  FIELDS((std::optional<LevelStrategyResult>, default_result), (std::vector<LevelStrategyPredict>, predict))
};

}  // namespace game
