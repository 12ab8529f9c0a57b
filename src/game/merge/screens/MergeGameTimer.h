#pragma once

#include <cstdint>

#include "engine/scene/Component.h"

namespace game {

/// Counts the seconds that the player spends at the counter between two orders. The orders hear of it through
/// BoardNeighbours.
class MergeGameTimer : public engine::Component {
 public:
  /// From now on; what was counted so far is forgotten.
  void ResetOrderTimer();
  /// What was counted so far counts.
  void StopOrderTimer();

  void OnEnabled() override;
  void OnDisabled() override;
  /// Whoever looks elsewhere is not at the counter.
  void OnFocused(bool focused) override { focused ? ResetOrderTimer() : StopOrderTimer(); }

 private:
  engine::Routine Tick();

  int64_t orderTimer_ = 0;  ///< since when, in local seconds; 0 while it stands
  engine::RoutineHandle ticking_;
};

}  // namespace game
