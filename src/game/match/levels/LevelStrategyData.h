#pragma once

#include <optional>
#include <string>
#include <vector>

#include "engine/base/values/Fields.h"

/// How the server adjusts the levels to the player.
namespace game {

/// How the player's power changes. All values are added as they are, so some of them are negative.
struct DynamicStrategyUserConfig {
  FIELDS((int, power_info),  // the power at the beginning
         (int, power_max), (int, power_min), (int, power_lose_add), (int, power_win_cut), (int, power_user_tools),
         (int, power_add_step))
};

struct DynamicStrategyLevelConfig {
  FIELDS((int, id), (int, hard_num),  // up to this power the level is hard
         (int, fail_time),            // number of losses from which the power rises
         (int, position),             // 1 counts as hard, 2 and above as very hard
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

/// How the next level should be.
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
