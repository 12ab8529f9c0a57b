#pragma once

#include <vector>

#include "engine/base/links/Ref.h"
#include "engine/base/values/Geometry.h"
#include "engine/scene/SceneObject.h"

namespace engine {

/// Tells whether a tap is meant for what lies under the finger now, or for what was there a moment ago: players who tap
/// quickly see a change only after a while. All times are in real time.
class QuickTaps {
 public:
  /// A player who taps quickly still means what was there before, so taps on the same spot ignore the newcomer for a
  /// moment, and a little longer while the quick taps continue.
  void Welcome(SceneObject& newcomer);
  /// If the object was tapped last, quick taps that follow on the same spot are still meant for it, and do nothing to
  /// what lies beneath.
  void OnDisappeared(const SceneObject& object);

  /// Records a tap on `top`, which is nullptr if nothing is there. Returns whether it is meant for that.
  bool Tap(Vec2 at, SceneObject* top);
  /// Returns the seconds since the last tap began.
  double SinceLast() const;
  /// Whether the player keeps tapping the same spot, and already did so at that time. `at`: where the pointer is now.
  bool GoOnSince(double time, Vec2 at) const { return GoOn(at) && since_ <= time; }
  /// Like GoOnSince(), but only until the player has had time to notice what changed then.
  bool MayHaveMissed(double changedAt, Vec2 at) const;

 private:
  /// An object that the player may not have noticed yet.
  struct Newcomer {
    Ref<SceneObject> object;
    double appearedAt;
  };

  bool IsTooNew(Vec2 at, const SceneObject& top) const;
  /// Whether a tap comes too soon after a change in the same spot for the player to have reacted to it.
  bool IsTooSoonAfter(double changedAt, Vec2 at) const;
  bool GoOn(Vec2 at) const;
  bool IsSameSpot(Vec2 at) const;

  std::vector<Newcomer> newcomers_;
  Ref<SceneObject> tapped_;
  Vec2 lastAt_;
  double lastTime_ = -1, disappearedAt_ = -1;
  double since_ = 0;  ///< when the quick taps began
};

}  // namespace engine
