#pragma once

#include "engine/scene/Component.h"

namespace game {

/// What the game does as long as it runs, whatever is on the screen: it lies in the first scene and outlives it.
class WholeApp : public engine::Component {
 public:
  void OnCreated() override;
  void OnLateFrame() override;
  void OnPaused(bool paused) override;
  void OnFocused(bool focused) override;
  void OnSceneLoaded(int index) override;
  void OnQuitting() override;
};

}  // namespace game
