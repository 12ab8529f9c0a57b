#pragma once

#include "game/core/services/MonoSingleton.h"

namespace game {

/// Downloaded resources are on trial until a finger finds something to press in the first scene. A start that ends
/// before was the last one with them, also when the player himself closes a game that gives him nothing to do.
class ResourceTrial : public MonoSingleton<ResourceTrial> {
 public:
  void Begin();
  void FirstSceneComes() { isInScene_ = true; }

  void OnLateFrame() override;
  void OnQuitting() override;

 private:
  double lastUse_ = 0;  ///< when there was something to press, in seconds since the start
  bool isInScene_ = false;
};

}  // namespace game
