#pragma once

#include "engine/base/links/Signal.h"
#include "engine/scene/Routine.h"
#include "engine/ui/layout/Binding.h"

namespace game {

/// The pointer over the factors at the end of a chapter. It swings along a curve from the first of its `Points` to the
/// last; the one between them bends the curve. It leans as if it hung from this object.
class SwingingPointer : public engine::Component {
  PARTS((engine::SceneObject, Arrow), (engine::Several<engine::SceneObject>, Points))

 public:
  /// Fired with the field under the pointer at each of the twelve steps of its way.
  engine::Signal<int> Stepped;

  /// Puts the pointer upright in the middle and chooses a direction.
  void Reset();
  /// Starts the swing in the middle.
  void Swing();
  void Stop();
  /// Returns the field under the pointer, from 0 to 4.
  int Field() const;

 private:
  engine::Vec2 StepAt(int index) const;
  engine::Routine Swinging();

  bool up_ = false;  ///< whether it swings towards the last point
  engine::RoutineHandle swinging_;
};

}  // namespace game
