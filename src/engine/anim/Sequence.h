#pragma once

#include <functional>

#include "engine/anim/Tween.h"

namespace engine {

/// Tweens, other sequences and calls on one line of time, in even time unless an ease bends the whole of it:
///
///     Sequence(owner).Append(a).Join(b).At(0.5f, c).Wait(1).Call(f).Loops(-1);
///
/// What is added must have its settings by then. A part whose target is gone is skipped; the sequence ends with its
/// owner.
class Sequence : public TweenHandle {
 public:
  explicit Sequence(const TweenOwner& owner);

  /// After all that is there.
  Sequence& Append(const TweenHandle& part);
  /// Together with the part added last: from when that begins to move, after its own delay.
  Sequence& Join(const TweenHandle& part);
  Sequence& At(float seconds, const TweenHandle& part);
  Sequence& Wait(float seconds);
  /// Not while the sequence runs back.
  Sequence& Call(std::function<void()> action);

 private:
  class Track;
  Track& Parts() const;
};

}  // namespace engine
