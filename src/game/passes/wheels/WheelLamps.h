#pragma once

#include "engine/anim/Motions.h"
#include "engine/scene/Component.h"
#include "engine/scene/SceneObject.h"

namespace game {

/// The lamps on the rim. Every other lamp is lit, in turn with those between them.
class WheelLamps : public engine::Component {
 public:
  void OnEnabled() override { Start(Blink()); }
  /// Makes the lamps blink faster.
  void SetFast(bool isFast) { isFast_ = isFast; }

 private:
  engine::Routine Blink() {
    constexpr double kFaster = 0.3;
    const double pause = engine::Motions::Number("wheelLamps", "seconds");
    for (float side = 1;; side = -side) {
      Object().Place().SetScale({side, 1});  // mirrored, each lamp takes the place of another
      co_await engine::Seconds(isFast_ ? pause * kFaster : pause);
    }
  }

  bool isFast_ = false;
};

}  // namespace game
