#pragma once

#include "engine/ui/layout/Binding.h"
#include "game/ui/UGuiForm.h"

namespace game {

/// A form that hides a change of scene; all of it lies in its "Content".
class Curtain : public UGuiForm {
  PARTS((engine::SceneObject, Content))

 public:
  /// It falls as a whole.
  void OnOpen(const engine::Value& userData) override;
  /// Uncovers the new scene. Close the form when it is up.
  void RaiseCurtain();
  static constexpr float kRiseSeconds = 0.5f;
};

}  // namespace game
