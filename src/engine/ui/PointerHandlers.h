#pragma once

namespace engine {

class Pointer;

/// Interfaces for components that react to the pointer. For each event, the pointer starts at the object that was hit
/// and searches upwards for an object with a handler, then calls all such handlers on it. On one object the order is:
/// down, begin drag, drags, up, click, end drag.
class PressHandler {
 public:
  virtual void OnPointerDown(const Pointer& /*pointer*/) {}
  virtual void OnPointerUp(const Pointer& /*pointer*/) {}

 protected:
  ~PressHandler() = default;
};

class ClickHandler {
 public:
  /// Called when the pointer is released over the object on which it was pressed, even if that object was dragged in
  /// between. A finger that has hardly moved needn't be over it any more: it clicks what it pressed, wherever that is
  /// now, unless something has covered it.
  virtual void OnPointerClick(const Pointer& pointer) = 0;

 protected:
  ~ClickHandler() = default;
};

class DragHandler {
 public:
  /// Called for each press on the object or anything in it, before all other events, so that whatever moves by itself
  /// can stop. Returns true if that was too fast to aim at. Such a press clicks nothing.
  virtual bool OnCaught() { return false; }
  virtual void OnBeginDrag(const Pointer& /*pointer*/) {}
  virtual void OnDrag(const Pointer& /*pointer*/) {}
  virtual void OnEndDrag(const Pointer& /*pointer*/) {}

 protected:
  ~DragHandler() = default;
};

class WheelHandler {
 public:
  /// `notches` is positive when the wheel turns up.
  virtual void OnWheel(const Pointer& pointer, float notches) = 0;

 protected:
  ~WheelHandler() = default;
};

}  // namespace engine
