#pragma once

#include <optional>

#include "engine/scene/Component.h"

namespace game {

/// Counts the seconds that the player spends at the counter between two orders.
class MergeGameTimer : public engine::Component {
 public:
  /// Starts counting from zero.
  void ResetOrderTimer();
  /// Stops counting and saves the time counted so far.
  void StopOrderTimer();

  void OnEnabled() override;
  void OnDisabled() override;
  /// Time does not count while the window is in the background.
  void OnFocused(bool focused) override { focused ? ResetOrderTimer() : StopOrderTimer(); }

 private:
  std::optional<double> since_;  ///< real time, which changes of the clock don't affect; empty while stopped
};

}  // namespace game
