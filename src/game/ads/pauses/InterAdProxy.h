#pragma once

#include <optional>

#include "engine/base/run/DateTime.h"
#include "game/player/saving/BaseProxy.h"

namespace game {

/// How far the player must be before ads may fill pauses. Comes with the level configuration.
struct InterAdStrategy {
  FIELDS((int, active_day, -1),  // day since the first start, from 1
         (int, level, -1), (int, chapter, -1))
};

/// The server's rules for these ads.
struct InterAdData {
  FIELDS((int, ads),  // above 0: ads are on
         (int, cap),  // maximum per day
         (int, cd),   // minimum seconds between two
         (int, vip))  // below 1: no ads for players who have bought something
};

struct InterAdModel {
  FIELDS((std::optional<InterAdStrategy>, strategy, InterAdStrategy()),
         (std::optional<InterAdData>, info, InterAdData()), (bool, noAdsUser),
         (engine::DateTime, lastInterAdShowTime, engine::DateTime::Now().AddDays(-100)), (int, interAdShowTimesToday),
         (bool, hasShownInterAdGuideDlg))
};

/// Saved data of the ads that fill pauses. Written to disk in the same step as the change.
class InterAdProxy : public ModelProxy<InterAdModel, Saving::AtEndOfStep> {
 public:
  static constexpr const char* kName = "InterAdProxy";
  InterAdProxy() : ModelProxy(kName) {}
};

}  // namespace game
