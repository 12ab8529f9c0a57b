#include "engine/input/Input.h"

#include <algorithm>
#include <utility>

namespace engine {

void Input::PointerMoved(Vec2 pixel) {
  news_.push_back({.kind = News::Kind::Move, .at = pixel});
}

void Input::ButtonChanged(bool down) {
  news_.push_back({.kind = News::Kind::Button, .down = down});
}

void Input::Wheel(float notches) {
  news_.push_back({.kind = News::Kind::Wheel, .notches = notches});
}

void Input::KeyPressed(std::string name) {
  news_.push_back({.kind = News::Kind::Stroke, .stroke = {.key = std::move(name)}});
}

void Input::Typed(std::string text) {
  news_.push_back({.kind = News::Kind::Stroke, .stroke = {.text = std::move(text)}});
}

void Input::Step() {
  const Vec2 before = position_;
  down_ = up_ = false;
  wheel_ = 0;
  strokes_.clear();
  typing_ = std::exchange(keysKept_, false);
  while (!news_.empty() && !down_ && !up_) {
    Take(news_.front());
    news_.pop_front();
  }
  UpdateTouch(position_ - before);
}

void Input::Take(News& news) {
  switch (news.kind) {
    case News::Kind::Move:
      position_ = news.at;
      break;
    case News::Kind::Button:
      down_ = news.down && !held_;
      up_ = !news.down && held_;
      held_ = news.down;
      break;
    case News::Kind::Wheel:
      wheel_ += news.notches;
      break;
    case News::Kind::Stroke:
      strokes_.push_back(std::move(news.stroke));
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
  news_.clear();
  cancelled_ = held_;
  down_ = held_ = up_ = false;
}

bool Input::Pressed(std::string_view key) const {
  return std::any_of(strokes_.begin(), strokes_.end(), [key](const Stroke& stroke) { return stroke.key == key; });
}

}  // namespace engine
