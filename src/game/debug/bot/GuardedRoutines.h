#pragma once

#include <string>
#include <vector>

#include "engine/scene/Component.h"
#include "engine/scene/Routine.h"

namespace game {

/// Runs routines with a time limit. One that exceeds it is stopped, and the routine waiting for it continues.
class GuardedRoutines {
 public:
  explicit GuardedRoutines(engine::Component& owner) : owner_(owner) {}

  /// Starts `routine` and allows it `maxTime` seconds of game time.
  engine::RoutineHandle StartSafeCoroutine(std::string name, engine::Routine routine, double maxTime);
  /// Call this in every frame.
  void CheckRoutineTimeouts();

 private:
  struct GuardedRoutine {
    std::string name;
    engine::RoutineHandle coroutine;
    double beginTime, maxTime;
  };

  engine::Component& owner_;
  std::vector<GuardedRoutine> guardedRoutines_;  ///< oldest first
  double lastTimeoutCheck_ = 0;
};

}  // namespace game
