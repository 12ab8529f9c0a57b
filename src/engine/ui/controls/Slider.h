#pragma once

#include "engine/ui/controls/Control.h"
#include "engine/ui/controls/Listeners.h"

namespace engine {

/// A value from 0 (left) to 1 (right). The handle stands at the value, and the bar ends there.
class Slider : public Control, public DragHandler {
 public:
  Slider() { SetShowsPress(false); }

  float Value() const { return value_; }
  /// Sets the value and calls the listeners if it has changed.
  void Set(float value);
  /// Sets the value without calling the listeners.
  void Show(float value);
  /// Both may be null. Their anchors are set, so that they follow the size of their parent.
  void SetParts(SceneObject* bar, SceneObject* handle);

  /// Sets the owner's listener and replaces the previous one. Listeners added by others stay.
  void SetChange(Delegate<void(float)> listener) { change_.Set(std::move(listener)); }
  /// Adds a listener that SetChange() doesn't replace.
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
