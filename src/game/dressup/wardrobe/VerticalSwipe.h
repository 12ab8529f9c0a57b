#pragma once

#include <cmath>
#include <functional>
#include <utility>

#include "engine/scene/Component.h"
#include "engine/ui/Pointer.h"

namespace game {

/// Reports a swipe up or down when the finger is lifted.
class VerticalSwipe : public engine::Component, public engine::DragHandler {
 public:
  void Listen(std::function<void(bool up)> swiped) { swiped_ = std::move(swiped); }

  void OnEndDrag(const engine::Pointer& pointer) override {
    constexpr float kShortest = 44.7f;
    const engine::Vec2 movement = pointer.At() - pointer.PressedAt();
    if (std::hypot(movement.x, movement.y) >= kShortest && std::abs(movement.x) <= std::abs(movement.y))
      swiped_(movement.y > 0);
  }

 private:
  std::function<void(bool up)> swiped_;
};

}  // namespace game
