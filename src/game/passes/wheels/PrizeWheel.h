#pragma once

#include <functional>
#include <optional>
#include <vector>

#include "engine/anim/Ease.h"
#include "engine/scene/Component.h"
#include "engine/scene/SceneObject.h"

namespace game {

/// A wheel of six fields, field 0 on top. A hand draws it back and lets it go; then only friction slows it down, and
/// the pointer clicks over its pegs until the last one holds it:
///
///     wheel->Spin();
///     wheel->StopOn(3, [this] { Celebrate(); });
class PrizeWheel : public engine::Component {
 public:
  static constexpr int kFields = 6;

  /// Stands on the rim, and gives way to each peg.
  void SetPointer(engine::SceneObject& pointer);
  /// At rest, with field 0 on top.
  void Reset();
  /// Turns until it is told where to stop.
  void Spin();
  /// Runs out so that this field comes to rest under the pointer, wherever in it.
  void StopOn(int field, std::function<void()> stopped);
  /// A hand stops it, wherever it is: nothing is won.
  void Halt();
  bool Turns() const { return !legs_.empty(); }

  void OnFrame(float seconds) override;

 private:
  /// A part of the way: degrees with the clock.
  struct Leg {
    float way, seconds;
    engine::Ease ease;
  };
  void EndLeg();
  Leg Brake() const;
  void TurnTo(float angle);
  /// `direction` 1 is with the clock.
  void Click(float direction);

  engine::Ref<engine::SceneObject> pointer_;
  std::vector<Leg> legs_;  ///< the present one first
  float begin_ = 0;        ///< where the present one began
  float time_ = 0;         ///< since then
  float angle_ = 0;        ///< degrees with the clock, full turns included
  float speed_ = 0;        ///< in a second
  std::optional<float> goal_;
  bool brakes_ = false;
  std::function<void()> stopped_;
};

}  // namespace game
