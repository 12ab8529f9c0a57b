#pragma once

// Nothing in the game uses this yet.

#include <cmath>

#include "engine/scene/Component.h"
#include "engine/scene/SceneObject.h"

namespace game {

/// The player's picture on the map of levels, which floats up and down.
class LevelAvatar : public engine::Component {
 public:
  void StartFloatingAnimation() { isFloating_ = true; }

  void OnFrame(float seconds) override {
    constexpr float kSpeed = 2, kHeight = 0.002f;
    if (!isFloating_) return;
    time_ += kSpeed * seconds;
    engine::Place& place = Object().Place();
    place.SetLocal(place.Local() + engine::Vec2{0, std::sin(time_) * kHeight});
  }

 private:
  bool isFloating_ = false;
  float time_ = 0;
};

}  // namespace game
