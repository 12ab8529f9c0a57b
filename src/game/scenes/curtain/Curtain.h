#pragma once

#include "engine/ui/layout/Binding.h"
#include "game/ui/UGuiForm.h"

namespace game {

/// A form that hides a change of scene; all of it lies in its "Content".
class Curtain : public UGuiForm {
  PARTS((engine::SceneObject, Content))

 public:
  /// Covers the screen, with what the open form now tells; also when it was about to go.
  static void Lower(int formId, const engine::Value& userData);
  /// Uncovers the new scene, and closes.
  void RaiseCurtain();
  static constexpr float kFallSeconds = 0.2f, kRiseSeconds = 0.5f;

  void OnOpen(const engine::Value& userData) override;

 protected:
  virtual void Tell(const engine::Value& /*userData*/) {}

 private:
  void Fall();
};

}  // namespace game
