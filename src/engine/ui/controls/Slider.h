#pragma once

#include "engine/ui/controls/Control.h"
#include "engine/ui/controls/Listeners.h"

namespace engine {

/// A value from 0 to 1, from left to right. Its handle stands at the value, its bar ends there.
class Slider : public Control, public DragHandler {
 public:
  Slider() { SetShowsPress(false); }

  float Value() const { return value_; }
  /// Reports when it changes.
  void Set(float value);
  /// Changes without a word.
  void Show(float value);
  /// Both may be none. Their anchors are set, so that they follow the size of their parent.
  void SetParts(SceneObject* bar, SceneObject* handle);

  /// The owner's listener; replaces only the owner's last one.
  void SetChange(Delegate<void(float)> listener) { change_.Set(std::move(listener)); }
  /// For everybody else.
  void AddChange(Delegate<void(float)> listener) { change_.Add(std::move(listener)); }

  void OnPointerDown(const Pointer& pointer) override;
  void OnDrag(const Pointer& pointer) override;

 private:
  void Follow(const Pointer& pointer);

  float value_ = 0;
  Ref<SceneObject> bar_, handle_;
  Listeners<float> change_;
};

}  // namespace engine
