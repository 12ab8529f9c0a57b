#pragma once

#include <optional>

#include "engine/scene/Component.h"

namespace game {

/// Counts the seconds that the player spends at the counter between two orders.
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
  std::optional<double> since_;  ///< in real time, whatever is done to the clock; none while it stands
};

}  // namespace game
