#pragma once

#include "engine/ui/layout/Binding.h"
#include "game/ui/UGuiForm.h"

namespace game {

/// A form that hides a change of scene. Everything it shows belongs inside its "Content".
class Curtain : public UGuiForm {
  PARTS((engine::SceneObject, Content), (engine::SceneObject, Background))

 public:
  /// Covers the screen and shows what `userData` says. If the curtain is already open, or just rising, it comes back.
  static void Lower(int formId, const engine::Value& userData);
  /// Uncovers the new scene, then closes the curtain's form.
  void RaiseCurtain();
  static constexpr float kFadeSeconds = 0.2f, kRiseSeconds = 0.5f;

  void OnOpen(const engine::Value& userData) override;

 protected:
  virtual void ShowTarget(const engine::Value& /*userData*/) {}

 private:
  void FadeIn();
};

}  // namespace game
