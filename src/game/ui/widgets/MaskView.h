#pragma once

// Nothing in the game uses this yet.

#include "engine/scene/Component.h"
#include "engine/scene/SceneObject.h"

namespace game {

/// Darkens the screen but for one hole. Sizes of targets are those of a design of 1280 x 1920, and all others are in
/// pixels of the screen.
class MaskView : public engine::Component {
 public:
  /// What Show() uncovers; optional.
  engine::Ref<engine::SceneObject> placeHolder1;

  void Show();
  /// Uncovers a square at a point of the world.
  void ShowBlock(engine::Vec2 pos);
  /// Uncovers an area with round corners, which is moved left by `dx` and is larger than the target.
  void ShowArea(const engine::SceneObject& target, float dx, float dw, float dh);
  /// The same for a target from a design of 720 x 1440.
  void ShowArea720(const engine::SceneObject& target, float dx, float dw, float dh);
  /// Uncovers the left part of a wide button.
  void ShowAreaForPlay(const engine::SceneObject& target);
  /// Removes the mask, at once or while it fades.
  void Close(bool closeSlow);

 private:
  void Cut(engine::Vec2 centre, engine::Vec2 size, float roundness = 0);
};

}  // namespace game
