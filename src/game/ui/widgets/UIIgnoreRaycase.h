#pragma once

#include "engine/scene/Component.h"

namespace game {

/// A touch on this object, or on whatever lies below it at its first frame, counts as one beside the things on the
/// screen: see EasyInput.
class UIIgnoreRaycase : public engine::Component {
 public:
  void OnFirstFrame() override;
};

}  // namespace game
