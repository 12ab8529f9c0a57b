#pragma once

#include <vector>

#include "engine/anim/Ease.h"
#include "engine/base/values/Geometry.h"
#include "engine/scene/Component.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/PointerHandlers.h"

namespace engine {

class Sprite;

/// Something that is pressed, and looks so while it is: with its picture's "-down" twin and its content a little lower,
/// or, without such a twin, a little smaller.
class Control : public Component, public PressHandler {
 public:
  Control() = default;
  Control(const Control& other)
      : Component(other), PressHandler(), interactable_(other.interactable_), showsPress_(other.showsPress_) {}

  /// Off: it is pressed without effect.
  bool Interactable() const { return interactable_; }
  void SetInteractable(bool interactable) { interactable_ = interactable; }
  /// Off: it does not change its looks.
  void SetShowsPress(bool shows) { showsPress_ = shows; }

  void OnPointerDown(const Pointer& pointer) override;
  void OnPointerUp(const Pointer& pointer) override;
  void OnDisabled() override;

 private:
  struct Lowered {
    Ref<SceneObject> part;
    Vec2 from, to;
  };
  bool LowerPicture();
  void RaisePicture();
  Routine ScaleTo(float goal, float seconds, Ease ease);

  bool interactable_ = true, showsPress_ = true;
  const Sprite* raised_ = nullptr;
  const Sprite* down_ = nullptr;
  std::vector<Lowered> lowered_;
  RoutineHandle scaling_;
  Vec2 restScale_;
  float scale_ = 1;
};

}  // namespace engine
