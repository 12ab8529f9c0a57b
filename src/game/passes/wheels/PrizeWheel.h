#pragma once

#include <functional>
#include <optional>
#include <span>

#include "engine/scene/Component.h"
#include "engine/scene/SceneObject.h"

namespace game {

/// A wheel with six fields, field 0 on top. It turns clockwise, while the pointer clicks over its pegs:
///
///     wheel->Spin(kPhases);
///     wheel->StopOn(3, [this] { Celebrate(); });
class PrizeWheel : public engine::Component {
 public:
  static constexpr int kFields = 6;
  /// A part of the movement, in which the speed changes evenly. Speeds are degrees per tick of the fixed clock.
  struct Phase {
    float seconds, from, to;
  };

  /// Sets the pointer on the rim, which each peg pushes aside.
  void SetPointer(engine::SceneObject& pointer);
  /// Puts the wheel to rest with field 0 on top.
  void Reset();
  /// Turns through `phases`, which must outlive the movement, and then on at the last speed until StopOn() or Halt() is
  /// called.
  void Spin(std::span<const Phase> phases);
  /// Stops the wheel when its phases are over and `field` is under the pointer.
  void StopOn(int field, std::function<void()> stopped);
  /// Stops the wheel where it is. Nothing is won.
  void Halt() { turning_.Stop(); }
  bool IsTurning() const { return turning_.Running(); }

 private:
  engine::Routine Turn(std::span<const Phase> phases);
  bool IsOnGoal() const;
  void TurnTo(float angle);
  void Click();

  engine::Ref<engine::SceneObject> pointer_;
  engine::RoutineHandle turning_;
  float angle_ = 0;  ///< degrees clockwise, including full turns
  std::optional<int> goal_;
  std::function<void()> stopped_;
};

}  // namespace game
