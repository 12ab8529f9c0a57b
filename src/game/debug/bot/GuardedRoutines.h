#pragma once

#include <string>
#include <vector>

#include "engine/scene/Component.h"
#include "engine/scene/Routine.h"

namespace game {

/// Routines that may not take for ever: one that does is stopped, and whoever waits for it goes on.
class GuardedRoutines {
 public:
  explicit GuardedRoutines(engine::Component& owner) : owner_(owner) {}

  /// `maxTime` in game seconds.
  engine::RoutineHandle StartSafeCoroutine(std::string name, engine::Routine routine, double maxTime);
  /// To be called in every frame.
  void CheckRoutineTimeouts();

 private:
  struct GuardedRoutine {
    std::string name;
    engine::RoutineHandle coroutine;
    double beginTime, maxTime;
  };

  engine::Component& owner_;
  std::vector<GuardedRoutine> guardedRoutines_;  ///< the oldest first
  double lastTimeoutCheck_ = 0;
};

}  // namespace game
