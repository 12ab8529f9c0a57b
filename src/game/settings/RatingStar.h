#pragma once

#include "engine/scene/Component.h"
#include "engine/ui/layout/Binding.h"

namespace game {

/// A star that can be lit.
class RatingStar : public engine::Component {
  PARTS((engine::SceneObject, mask))

 public:
  void Light(bool lit) { mask->SetActive(lit); }
};

}  // namespace game
