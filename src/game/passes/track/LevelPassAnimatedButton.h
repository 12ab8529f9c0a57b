#pragma once

#include "engine/scene/Component.h"

namespace game {

/// Swells and sinks, in step with all others: something is there to be taken.
class LevelPassAnimatedButton : public engine::Component {
 public:
  void OnFrame(float seconds) override;
};

}  // namespace game
