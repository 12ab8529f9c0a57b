#pragma once

#include <functional>

#include "game/ui/BaseDialog.h"

namespace game {

/// Shows a free magic wand during a level. The wand then jumps onto the button that uses it.
class MagicWandGuideDialog : public BaseDialog {
  PARTS((engine::SceneObject, Scrim), (engine::SceneObject, Panel), (engine::SceneObject, BgRay),
        (engine::SceneObject, MagicWand))

 public:
  struct Data {
    engine::Ref<engine::SceneObject> boosterButton;
    std::function<void()> closeAction;
  };

  /// Returns whether the player is still to get the free wand.
  static bool MagicWandFree();
  static void SetMagicWandFree(bool free);

  void OnInit(const engine::Value& userData) override;
  void OnClose(bool isShutdown, const engine::Value& userData) override;

 protected:
  void BeforeScaleAnimation(const engine::Value& userData) override;
  engine::Routine Vanish() override;

 private:
  engine::Routine Leave();

  Data data_;
  engine::Vec2 magicWandOriginPos_;
};

}  // namespace game
