/*
 * Turns the raw pointer state into signals for presses, drags, slides and double clicks. Each
 * frame OnFrame passes on one event at most, and OnLateFrame then keeps the position for the next
 * frame's movement. Press records place and time, from which Hold and Release later judge whether
 * the pointer moved quickly and far enough.
 */
#include "game/core/input/InputManager.h"

#include <cmath>

#include "engine/base/run/Clock.h"
#include "engine/input/Input.h"
#include "engine/ui/Pointer.h"

namespace game {
namespace {

using engine::Vec2;

constexpr double kQuickSeconds = 0.35;
// Both are distances between pointer positions: a second press must be less than 20 away from the
// first, and a swipe must go more than 50.
constexpr float kSamePlace = 20, kSwipe = 50;

float Length(Vec2 movement) {
  return std::hypot(movement.x, movement.y);
}

bool IsQuick(double since) {
  return engine::Clock::Instance().RealTime() - since < kQuickSeconds;
}

}  // namespace

std::optional<engine::Touch> InputManager::touchs() const {
  return Enabled() ? engine::Input::Instance().Touch() : std::nullopt;
}

float InputManager::mouseScrollWheelAxis() const {
  return Enabled() ? engine::Input::Instance().WheelNotches() : 0;
}

Vec2 InputManager::mousePosition() const {
  return Enabled() ? engine::Input::Instance().Position() : Vec2{};
}

bool InputManager::GetKeyDown(std::string_view key) const {
  return Enabled() && engine::Input::Instance().Pressed(key);
}

bool InputManager::GetKey(std::string_view key) const {
  return Enabled() && engine::Input::Instance().Holds(key);
}

bool InputManager::GetKeyUp(std::string_view key) const {
  return Enabled() && engine::Input::Instance().Released(key);
}

void InputManager::OnFrame(float) {
  const engine::Input& input = engine::Input::Instance();
  // The order decides when several apply in one frame: a press hides a release, and the back key
  // counts only while the pointer does nothing.
  if (input.Down()) {
    Press();
  } else if (input.Up()) {
    Release();
  } else if (input.Held()) {
    Hold();
  } else if (input.Back()) {
    EscapeClick();
  }
}

void InputManager::OnLateFrame() {
  lastFrame_ = engine::Input::Instance().Position();
}

void InputManager::Press() {
  dragging_ = false;
  // A double click is reported even over a UI element; only the plain press asks what lies under
  // the pointer.
  if (IsDoubleClick()) {
    DoubleClick();
  } else if (!engine::Pointer::Instance().Over()) {
    MouseDown();
  }
}

void InputManager::Hold() {
  if (dragging_) {
    // The frame that starts the drag sends no movement. From the next one on, neither time nor
    // distance from the press matters any more.
    MouseDrag(engine::Input::Instance().Position() - lastFrame_);
  } else if (IsSwipe()) {
    dragging_ = true;
    MouseDragStart();
  }
  MouseHover();
}

void InputManager::Release() {
  dragging_ = false;
  const Vec2 movement = engine::Input::Instance().Position() - lastPress_;
  // A swipe is longer than 50, so the division can't be by zero. A movement of (60, 80) has the
  // length 100 and is sent as (0.6, 0.8).
  if (IsSwipe()) MouseSlide(movement * (1 / Length(movement)));
  MouseUp();
}

// Also records this press, so it must be called exactly once per press. Of three presses in one
// place at 5.0, 5.2 and 5.4 seconds, the second is a double click and the third a first press
// again.
bool InputManager::IsDoubleClick() {
  const Vec2 at = engine::Input::Instance().Position();
  const bool isSecond = IsQuick(lastPressTime_) && Length(at - lastPress_) < kSamePlace;
  // After a double click, the next press counts as a first one.
  lastPressTime_ = isSecond ? kNever : engine::Clock::Instance().RealTime();
  lastPress_ = at;
  return isSecond;
}

bool InputManager::IsSwipe() const {
  // The time runs from the press, so a pointer that rests for 0.35 seconds can't start a drag any
  // more. After a double click the time is kNever, and that press can't become a drag or slide
  // either.
  return IsQuick(lastPressTime_) && Length(engine::Input::Instance().Position() - lastPress_) > kSwipe;
}

}  // namespace game
