#pragma once

#include "game/ui/BaseDialog.h"

namespace game {

/// Announces the wardrobe, once. Afterwards an arrow points at its button, to which the player is led from here.
class WardrobeTrailer : public BaseDialog {
  PARTS((engine::SceneObject, WardrobeBtn))
  CLICKS(OnClickClose)

 public:
  void BeforeScaleAnimation(const engine::Value& userData) override;
  void OnClickClose();
};

}  // namespace game
