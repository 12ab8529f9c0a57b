#pragma once

#include "engine/scene/Component.h"

namespace game {

/// Makes a button pulse, in step with all others, to show that a reward can be claimed.
class LevelPassAnimatedButton : public engine::Component {
 public:
  void OnFrame(float seconds) override;
};

}  // namespace game
