#pragma once

namespace engine {

class Pointer;

/// What a component may hear of the pointer. For each of these the pointer looks from the object that was hit upwards
/// and calls all components of the first object that has one. On one object the order is: down, begin drag, drags, up,
/// click, end drag.
class PressHandler {
 public:
  virtual void OnPointerDown(const Pointer& /*pointer*/) {}
  virtual void OnPointerUp(const Pointer& /*pointer*/) {}

 protected:
  ~PressHandler() = default;
};

/// Pressed and released over the same object; also after a drag, when that object itself was dragged.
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
  /// Notches, upwards positive.
  virtual void OnWheel(const Pointer& pointer, float notches) = 0;

 protected:
  ~WheelHandler() = default;
};

}  // namespace engine
