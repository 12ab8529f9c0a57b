#pragma once

#include <optional>
#include <vector>

#include "engine/base/run/DateTime.h"
#include "engine/base/values/Fields.h"
#include "game/analytics/install/AttributionManager.h"

namespace game {

/// Three merge levels to reach, at most one a day.
struct LevelUpTask {
  struct Step {
    FIELDS((int, id), (int, index), (int, coinReward), (int, reachLevel), (bool, complete),
           (engine::DateTime, completeTs),  ///< by the server's clock
           (bool, SendToServer))            ///< whether the server knows
  };
  FIELDS((std::vector<Step>, Steps))

  /// Completes the next step if it is due.
  bool CheckAndModifyTaskStatus(int mergeLevel, engine::DateTime now);
  bool IsComplete() const;
  /// Returns the last completed step, or 0 if there is none.
  int CurrentStep() const;
  int TotalReward() const;
};

enum class EAttributeResult { None, Success, TimeOut, AppNotInstalled };

struct WD2MergeSave {
  FIELDS((EAttributeResult, InitStatus), (std::vector<LevelUpTask>, Tasks), (int, AutoPopCount),
         (engine::DateTime, InitDateTime), (std::optional<SelfAttributionModel>, SelfAttribution))
};

}  // namespace game
