#pragma once

#include <optional>

#include "engine/base/run/DateTime.h"
#include "game/player/saving/BaseProxy.h"

namespace game {

/// From when on ads may fill pauses. The configuration of the levels brings it.
struct InterAdStrategy {
  FIELDS((int, active_day, -1),  // of play, from 1
         (int, level, -1), (int, chapter, -1))
};

/// What the server says of them.
struct InterAdData {
  FIELDS((int, ads),  // above 0: there are any
         (int, cap),  // most in a day
         (int, cd),   // seconds between two
         (int, vip))  // below 1: who has bought something sees none
};

struct InterAdModel {
  FIELDS((std::optional<InterAdStrategy>, strategy, InterAdStrategy()),
         (std::optional<InterAdData>, info, InterAdData()), (bool, noAdsUser),
         (engine::DateTime, lastInterAdShowTime, engine::DateTime::Now().AddDays(-100)), (int, interAdShowTimesToday),
         (bool, hasShownInterAdGuideDlg))
};

/// What is saved of the ads that fill pauses. It reaches the disk with the step that changes it.
class InterAdProxy : public ModelProxy<InterAdModel, Saving::WithThisStep> {
 public:
  static constexpr const char* kName = "InterAdProxy";
  InterAdProxy() : ModelProxy(kName) {}
};

}  // namespace game
