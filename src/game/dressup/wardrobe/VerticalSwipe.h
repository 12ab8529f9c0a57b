#pragma once

#include <cmath>
#include <functional>
#include <utility>

#include "engine/input/Input.h"
#include "engine/scene/Component.h"
#include "engine/ui/Pointer.h"

namespace game {

/// Reports a swipe up or down when the finger is lifted over this object, wherever the swipe began.
class VerticalSwipe : public engine::Component {
 public:
  void Listen(std::function<void(bool up)> swiped) { swiped_ = std::move(swiped); }

  void OnFrame(float) override {
    constexpr float kShortest = 44.7f;
    const engine::Pointer& pointer = engine::Pointer::Instance();
    if (!engine::Input::Instance().Up() || pointer.Over() != &Object()) return;
    const engine::Vec2 movement = pointer.At() - pointer.PressedAt();
    if (movement.Length() >= kShortest && std::abs(movement.x) <= std::abs(movement.y)) swiped_(movement.y > 0);
  }

 private:
  std::function<void(bool up)> swiped_;
};

}  // namespace game
