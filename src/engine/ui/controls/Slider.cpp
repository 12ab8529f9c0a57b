/*
 * Turns pointer positions into a value from 0 to 1 and shows it through anchors; a press and a
 * drag both run through Follow() to Set(), which stores by Show() and then reports.
 */
#include "engine/ui/controls/Slider.h"

#include "engine/ui/Pointer.h"
#include "engine/ui/Screen.h"

namespace engine {

void Slider::Set(float value) {
  const float before = value_;
  Show(value);
  // Compares after clamping, so Set(1.5) on a slider at 1 reports nothing.
  if (value_ != before) change_(value_);
}

void Slider::Show(float value) {
  value_ = std::clamp(value, 0.0f, 1.0f);
  if (bar_) {
    Place& bar = bar_->Place();
    bar.SetAnchors({0, bar.AnchorMin().y}, {value_, bar.AnchorMax().y});
  }
  if (handle_) {
    Place& handle = handle_->Place();
    handle.SetAnchors({value_, handle.AnchorMin().y}, {value_, handle.AnchorMax().y});
  }
}

void Slider::SetParts(SceneObject* bar, SceneObject* handle) {
  bar_ = bar;
  handle_ = handle;
  Show(value_);
}

void Slider::OnPointerDown(const Pointer& pointer) {
  Control::OnPointerDown(pointer);
  Follow(pointer);
}

void Slider::OnDrag(const Pointer& pointer) {
  Follow(pointer);
}

void Slider::Follow(const Pointer& pointer) {
  const Rect box = Object().Place().Box();
  // With box.x = -50 and box.w = 200, a pointer at local x = 0 gives 50 / 200 = 0.25. An empty box
  // would divide by zero.
  if (Interactable() && box.w > 0) Set((screen::ToLocal(Object(), pointer.At()).x - box.x) / box.w);
}

}  // namespace engine
