#pragma once

#include "game/ui/UGuiForm.h"

namespace game {

/// Announces the wardrobe, once. Afterwards its button appears on the home page, and an arrow points at it.
class WardrobeTrailer : public UGuiForm {
  PARTS((engine::SceneObject, WardrobeBtn))
  CLICKS(OnClickClose)

 public:
  void OnOpen(const engine::Value& userData) override;
  void OnClickClose();
};

}  // namespace game
