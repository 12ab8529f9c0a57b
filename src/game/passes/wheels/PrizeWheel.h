#pragma once

#include <functional>
#include <optional>
#include <vector>

#include "engine/anim/Ease.h"
#include "engine/scene/Component.h"
#include "engine/scene/SceneObject.h"

namespace game {

/// A wheel with six fields, field 0 on top. It swings back, turns at full speed, and then slows down as if by friction,
/// while the pointer clicks over its pegs:
///
///     wheel->Spin();
///     wheel->StopOn(3, [this] { Celebrate(); });
class PrizeWheel : public engine::Component {
 public:
  static constexpr int kFields = 6;

  /// Sets the pointer on the rim, which each peg pushes aside.
  void SetPointer(engine::SceneObject& pointer);
  /// Puts the wheel to rest with field 0 on top.
  void Reset();
  /// Turns the wheel until StopOn() or Halt() is called.
  void Spin();
  /// Slows down and stops with `field` under the pointer, at a random place within the field.
  void StopOn(int field, std::function<void()> stopped);
  /// Stops the wheel where it is. Nothing is won.
  void Halt();
  bool IsTurning() const { return !legs_.empty(); }

  void OnFrame(float seconds) override;

 private:
  /// A part of the movement, in degrees clockwise.
  struct Leg {
    float degrees, seconds;
    engine::Ease ease;
  };
  void EndLeg();
  Leg Brake() const;
  void TurnTo(float angle);
  /// `direction` is 1 for clockwise.
  void Click(float direction);

  engine::Ref<engine::SceneObject> pointer_;
  std::vector<Leg> legs_;  ///< the current one first
  float begin_ = 0;        ///< angle at which the current one began
  float time_ = 0;         ///< seconds since then
  float angle_ = 0;        ///< degrees clockwise, including full turns
  float speed_ = 0;        ///< degrees per second
  std::optional<float> goal_;
  bool brakes_ = false;
  std::function<void()> stopped_;
};

}  // namespace game
