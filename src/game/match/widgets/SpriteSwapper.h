#pragma once

// Nothing in the game uses this yet.

#include <string>

#include "engine/ui/graphics/Image.h"
#include "engine/ui/layout/RequirePart.h"

namespace game {

/// Switches its image between two pictures.
class SpriteSwapper : public engine::Component {
 public:
  std::string enabledSprite, disabledSprite;

  void SwapSprite() { SetEnabled(!isEnabled_); }
  void SetEnabled(bool isEnabled) {
    isEnabled_ = isEnabled;
    engine::RequirePart<engine::Image>(Object()).SetPicture(isEnabled ? enabledSprite : disabledSprite);
  }

 private:
  bool isEnabled_ = true;
};

}  // namespace game
