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

/// Called when the pointer is released over the object on which it was pressed, even if that object was dragged in
/// between.
class ClickHandler {
 public:
  virtual void OnPointerClick(const Pointer& pointer) = 0;

 protected:
  ~ClickHandler() = default;
};

class DragHandler {
 public:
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
