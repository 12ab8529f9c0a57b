#pragma once

#include <functional>

#include "engine/anim/Tween.h"
#include "engine/ui/layout/Binding.h"

namespace game {

/// Base of the progress bars for the current chapter. The gift at the end of the bar bursts into confetti when the last
/// task is done.
class TaskProgressBase : public engine::Component {
  PARTS((engine::Optional<engine::SceneObject>, GiftParticlesObj))

 public:
  /// Called with true if the chapter is complete.
  using Completion = std::function<void(bool)>;

  /// Updates the bar, animated if a task was just finished. `completion` is called at the end of the animation, or a
  /// second later if there is confetti to see.
  void RefreshUI(bool animated, Completion completion = {});

 protected:
  virtual void Show(int done, int total) = 0;
  /// Animates the bar from its present state to one task more.
  virtual engine::TweenHandle Grow(int done, int total) = 0;

 private:
  void OnGrown(bool isFull, const Completion& completion);
  engine::Routine WaitThenComplete(Completion completion);
};

}  // namespace game
