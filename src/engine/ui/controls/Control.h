#pragma once

#include <vector>

#include "engine/anim/Ease.h"
#include "engine/base/values/Geometry.h"
#include "engine/scene/Component.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/PointerHandlers.h"

namespace engine {

class Sprite;

/// Something that can be pressed. While it is, it shows its picture's "-down" twin and lowers its content a little. If
/// there is no such twin, it shrinks a little instead. A copy of a pressed control is not pressed.
class Control : public Component, public PressHandler {
 public:
  Control() = default;
  Control(const Control& other)
      : Component(other),
        PressHandler(),
        interactable_(other.interactable_),
        showsPress_(other.showsPress_),
        raised_(other.raised_),
        down_(other.down_),
        lowered_(other.lowered_),
        restScale_(other.restScale_),
        scale_(other.scale_) {}

  /// If false, pressing it has no effect.
  bool Interactable() const { return interactable_; }
  void SetInteractable(bool interactable) { interactable_ = interactable; }
  /// If false, it doesn't change its looks while it is pressed.
  void SetShowsPress(bool shows) { showsPress_ = shows; }

  void OnPointerDown(const Pointer& pointer) override;
  void OnPointerUp(const Pointer& pointer) override;
  void OnCreated() override { ResetLooks(); }
  void OnDisabled() override { ResetLooks(); }

 private:
  struct LoweredPart {
    Ref<SceneObject> part;
    Vec2 from, to;
  };
  /// Ends the looks of a press at once.
  void ResetLooks();
  bool LowerPicture();
  void RaisePicture();
  Routine ScaleTo(float goal, float seconds, Ease ease);

  bool interactable_ = true, showsPress_ = true;
  const Sprite* raised_ = nullptr;
  const Sprite* down_ = nullptr;
  std::vector<LoweredPart> lowered_;
  RoutineHandle scaling_;
  Vec2 restScale_;
  float scale_ = 1;
};

}  // namespace engine
