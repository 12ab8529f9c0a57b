#pragma once

#include <optional>

#include "engine/scene/Component.h"
#include "game/merge/bubbles/CooldownHold.h"

namespace game {

/// Stops the time of the bubbles on the player's board while a shop is open that was opened from there. Bubbles get
/// their full time back if the player could not afford the most expensive one at the last pause, and has more diamonds
/// when a shop closes.
class BubblePause : public engine::Component {
 public:
  void OnEnabled() override;
  void OnDisabled() override;

 private:
  void CheckIfNeedPauseCD();
  void CheckIfNeedResumeCD();
  void Hold();

  std::optional<CooldownHold> hold_;
};

}  // namespace game
