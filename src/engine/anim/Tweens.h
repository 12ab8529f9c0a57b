#pragma once

#include <memory>
#include <vector>

#include "engine/anim/tween/TweenRun.h"
#include "engine/base/run/PerRun.h"

namespace engine {

/// All running tweens and sequences.
class Tweens : public Singleton<Tweens> {
 public:
  /// Advances all of them by one step of game time.
  void Run(double seconds);
  /// The number of tweens that run by themselves. Parts of sequences don't count.
  int Count() const;

  // A tween belongs to whatever it was created on, a sequence to its owner. The parts of a sequence are left alone.
  /// Stops tweens of the object's place, turn, scale and size. A fade of its picture goes on.
  static void Kill(SceneObject& object);
  /// Stops tweens of this component alone: its colour, alpha and so on.
  static void Kill(Component& part);
  /// Stops the tweens of the object and of all its components.
  static void KillAll(SceneObject& object);
  static void CompleteAll(SceneObject& object);

 private:
  friend class Singleton<Tweens>;
  friend class TweenHandle;
  Tweens() = default;
  ~Tweens();
  void Add(std::shared_ptr<TweenRun> run);

  struct Active {
    std::shared_ptr<TweenRun> run;
    double time;
  };
  std::vector<Active> active_;
  int64_t lastFrame_ = -1;
  double lastStep_ = 0;
};

}  // namespace engine
