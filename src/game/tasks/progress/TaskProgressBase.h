#pragma once

#include <functional>

#include "engine/anim/Tween.h"
#include "engine/ui/layout/Binding.h"

namespace game {

/// Base of the bars that show how far the player is through the chapter. At their end waits a present, which bursts
/// into confetti when the last task is done.
class TaskProgressBase : public engine::Component {
  PARTS((engine::Optional<engine::SceneObject>, GiftParticlesObj))

 public:
  /// Hears whether the chapter is complete.
  using Completion = std::function<void(bool)>;

  /// At once or, after a task, with a movement. Then `completion` is called at its end, or a moment later when the
  /// player should see the confetti.
  void RefreshUI(bool animated, Completion completion = {});

 protected:
  virtual void Show(int done, int total) = 0;
  /// From what it shows to one task more.
  virtual engine::TweenHandle Grow(int done, int total) = 0;

 private:
  void TellGrown(bool isFull, const Completion& completion);
  engine::Routine Celebrate(Completion completion);
};

}  // namespace game
