#pragma once

#include "engine/base/links/Signal.h"
#include "engine/ui/layout/Binding.h"

namespace game {

/// The pointer over the factors at the end of a chapter. It swings along a curve from the first of its `Points` to the
/// last; the one between them bends the curve. It leans as if it hung from this object. It waits for as long as a tap
/// may last, so that players get the factor that they saw when they pressed.
class SwingingPointer : public engine::Component {
  PARTS((engine::SceneObject, Arrow), (engine::Several<engine::SceneObject>, Points))

 public:
  /// Fired with the field under the pointer at each of the twelve steps of its way.
  engine::Signal<int> Stepped;

  /// Puts the pointer upright in the middle and chooses a direction.
  void Reset();
  /// Starts the swing in the middle.
  void Swing();
  void Stop() { swinging_ = false; }
  /// Returns the field under the pointer, from 0 to 4.
  int Field() const;

  void OnFrame(float seconds) override;
  void OnDisabled() override { Stop(); }

 private:
  /// Returns a point of the curve; whole numbers are its steps.
  engine::Vec2 StepAt(float index) const;
  void MoveTo(float index);

  bool swinging_ = false;
  float way_ = 0;  ///< in steps there and back, from the first point
};

}  // namespace game
