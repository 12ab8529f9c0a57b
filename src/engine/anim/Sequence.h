#pragma once

#include <functional>

#include "engine/anim/Tween.h"

namespace engine {

/// Plays tweens, other sequences and calls on one timeline. Time runs evenly unless the sequence itself has an ease:
///
///     Sequence(owner).Append(a).Join(b).At(0.5f, c).Wait(1).Call(f).Loops(-1);
///
/// Finish the settings of a part before you add it. A part whose target is gone is skipped. The sequence ends with its
/// owner.
class Sequence : public TweenHandle {
 public:
  explicit Sequence(const TweenOwner& owner);

  /// Adds a part after everything that is already there.
  Sequence& Append(const TweenHandle& part);
  /// Adds a part that begins when the one added last begins to move, that is, after the delay of that one.
  Sequence& Join(const TweenHandle& part);
  Sequence& At(float seconds, const TweenHandle& part);
  Sequence& Wait(float seconds);
  /// Calls a function, but not while the sequence runs backwards.
  Sequence& Call(std::function<void()> action);

 private:
  class Track;
  Track& Parts() const;
};

}  // namespace engine
