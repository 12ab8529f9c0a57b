#pragma once

#include "engine/base/run/PerRun.h"
#include "game/player/lessons/UIGuideProxy.h"

namespace game {

/// Leads a new player from the home page to the tasks, to the counter for coins, and back, until two tasks are paid.
/// Its progress is saved.
class MergeUIMainForceGuide : public engine::Singleton<MergeUIMainForceGuide> {
 public:
  using State = MergeUIMainForceGuideState;

  /// Returns to a step from which the guide can go on, whatever the player has done since it was last shown.
  void Init();
  /// Whether to show this now. Nothing is shown for a moment after each step, nor until the look of a paid task is
  /// chosen.
  bool IsNext(State state) const;
  /// Moves on, because the player has tapped the way to the tasks or to the counter, or has paid a task.
  void EndGuide();

 private:
  double waitEnds_ = 0;
};

}  // namespace game
