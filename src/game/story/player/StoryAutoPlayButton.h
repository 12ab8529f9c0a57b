#pragma once

#include "engine/anim/Tween.h"
#include "engine/base/values/Value.h"
#include "engine/ui/layout/Binding.h"

namespace game {

/// Switches auto-play on and off.
class StoryAutoPlayButton : public engine::Component {
  PARTS((engine::SceneObject, Pause), (engine::SceneObject, Play), (engine::SceneObject, Circle),
        (engine::SceneObject, AutoPlayToastBg))
  CLICKS(OnClick)

 public:
  void OnCreated() override;
  void OnEnabled() override { Refresh(); }
  void OnDestroyed() override;
  void OnClick();

 private:
  /// Shows the button during each scene, if the player's experiment group has it.
  void OnScreenActive(engine::Args& args);
  void Refresh();
  void Toast(int key);

  engine::TweenHandle spin_, toast_;
};

}  // namespace game
