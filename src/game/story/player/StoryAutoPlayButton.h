#pragma once

#include "engine/anim/Tween.h"
#include "engine/base/values/Value.h"
#include "engine/ui/layout/Binding.h"

namespace game {

/// Lets the talks go on by themselves, or not.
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
  /// It stands there during each scene, if the player's group has it.
  void OnScreenActive(engine::Args& args);
  void Refresh();
  void Toast(int key);

  engine::TweenHandle spin_, toast_;
};

}  // namespace game
