#pragma once

#include <optional>
#include <string>

#include "game/ads/pauses/InterAdProxy.h"
#include "game/match/levels/LevelStrategyData.h"

namespace game {

/// The installed pack of levels.
struct LevelConfigData {
  FIELDS((int, config_version, 1), (std::string, md5),
         (std::string, link, "/game/cash/brightwick/coin/inapp/grade_config"),
         (int, period_level_id),  // the last level before they repeat
         (bool, is_new_version), (int, exp), (int, alg_exp))
};

/// The pack of bonus levels.
struct BonusConfig {
  FIELDS((bool, enable), (int, version), (std::string, md5), (std::string, url), (int, max_support_level))
};

/// The server's answer about the levels.
struct LevelPreConfig {
  FIELDS((int, version), (std::string, md5), (std::string, url), (int, period_level_id), (bool, is_new_version),
         (std::optional<LevelDynamicStrategyData>, dynamic_strategy),
         (std::optional<InterAdStrategy>, inter_ad_strategy), (std::optional<BonusConfig>, bonus_config), (int, exp),
         (int, alg_exp))
};

}  // namespace game
