#pragma once

#include "game/ui/BaseDialog.h"

namespace game {

/// Announces the wardrobe, once. Afterwards its button appears on the home page, and an arrow points at it.
class WardrobeTrailer : public BaseDialog {
  PARTS((engine::SceneObject, WardrobeBtn))
  CLICKS(OnClickClose)

 public:
  void BeforeScaleAnimation(const engine::Value& userData) override;
  void OnClickClose();
};

}  // namespace game
