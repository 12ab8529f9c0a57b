#pragma once

// Nothing in the game uses this yet.

#include "engine/scene/Component.h"

namespace game {

/// Lets touches on this object, and on everything below it at its first frame, count as hitting no UI element; see
/// EasyInput.
class UIIgnoreRaycase : public engine::Component {
 public:
  void OnFirstFrame() override;
};

}  // namespace game
