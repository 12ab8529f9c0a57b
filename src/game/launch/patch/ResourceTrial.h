#pragma once

#include "game/core/services/MonoSingleton.h"

namespace game {

/// Keeps downloaded resources on trial until the first scene shows something to press. If the game ends before, the
/// next start discards them, even if it was the player who closed a game that gave them nothing to do.
class ResourceTrial : public MonoSingleton<ResourceTrial> {
 public:
  void Begin();
  void OnFirstScene() { isInScene_ = true; }

  void OnLateFrame() override;
  void OnQuitting() override;

 private:
  double lastUse_ = 0;  ///< when there was last something to press, in seconds since the start
  bool isInScene_ = false;
};

}  // namespace game
