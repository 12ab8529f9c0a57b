#include "engine/input/Input.h"

#include <algorithm>
#include <utility>

#include "engine/base/values/Contains.h"

namespace engine {

void Input::PointerMoved(Vec2 pixel) {
  events_.push_back({.kind = Event::Kind::Move, .at = pixel});
}

void Input::ButtonChanged(bool down) {
  events_.push_back({.kind = Event::Kind::Button, .down = down});
}

void Input::Wheel(float notches) {
  events_.push_back({.kind = Event::Kind::Wheel, .notches = notches});
}

void Input::KeyPressed(std::string name) {
  events_.push_back({.kind = Event::Kind::Stroke, .stroke = {.key = std::move(name)}});
}

void Input::KeyReleased(std::string name) {
  events_.push_back({.kind = Event::Kind::KeyReleased, .stroke = {.key = std::move(name)}});
}

void Input::Typed(std::string text) {
  events_.push_back({.kind = Event::Kind::Stroke, .stroke = {.text = std::move(text)}});
}

void Input::Step() {
  const Vec2 before = position_;
  down_ = up_ = false;
  wheel_ = 0;
  strokes_.clear();
  releasedKeys_.clear();
  typing_ = std::exchange(keysCaptured_, false);
  while (!events_.empty() && !down_ && !up_) {
    Take(events_.front());
    events_.pop_front();
  }
  UpdateTouch(position_ - before);
}

void Input::Take(Event& event) {
  switch (event.kind) {
    case Event::Kind::Move:
      position_ = event.at;
      break;
    case Event::Kind::Button:
      down_ = event.down && !held_;
      up_ = !event.down && held_;
      held_ = event.down;
      break;
    case Event::Kind::Wheel:
      wheel_ += event.notches;
      break;
    case Event::Kind::Stroke:
      if (!event.stroke.key.empty() && !Holds(event.stroke.key)) heldKeys_.push_back(event.stroke.key);
      strokes_.push_back(std::move(event.stroke));
      break;
    case Event::Kind::KeyReleased:
      std::erase(heldKeys_, event.stroke.key);
      releasedKeys_.push_back(std::move(event.stroke.key));
      break;
  }
}

void Input::UpdateTouch(Vec2 movement) {
  using Phase = engine::Touch::Phase;
  const bool cancelled = std::exchange(cancelled_, false);
  if (!held_ && !up_ && !cancelled) {
    touch_.reset();
    return;
  }
  const Phase phase = cancelled            ? Phase::Cancelled
                      : down_              ? Phase::Began
                      : up_                ? Phase::Ended
                      : movement == Vec2{} ? Phase::Still
                                           : Phase::Moved;
  touch_ = {phase, position_, down_ ? Vec2{} : movement};
}

void Input::Cancel() {
  events_.clear();
  heldKeys_.clear();
  cancelled_ = held_;
  down_ = held_ = up_ = false;
}

bool Input::Holds(std::string_view key) const {
  return Contains(heldKeys_, key);
}

bool Input::Released(std::string_view key) const {
  return Contains(releasedKeys_, key);
}

bool Input::Pressed(std::string_view key) const {
  return std::any_of(strokes_.begin(), strokes_.end(), [key](const Stroke& stroke) { return stroke.key == key; });
}

}  // namespace engine
