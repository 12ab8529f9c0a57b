#pragma once

#include <memory>
#include <vector>

#include "engine/anim/tween/TweenRun.h"
#include "engine/base/run/PerRun.h"

namespace engine {

/// All tweens and sequences that run.
class Tweens : public Singleton<Tweens> {
 public:
  /// Moves all by one step of game time.
  void Run(double seconds);
  /// How many run by themselves; parts of sequences don't count.
  int Count() const;

  // By what they were made on, sequences by their owner. Parts of a sequence stay, whoever they move.
  /// Place, turn, scale and size of the object; the fade of its picture goes on.
  static void Kill(SceneObject& object);
  /// Colour, alpha and the like of this part alone.
  static void Kill(Component& part);
  /// The object's and those of all its parts.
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
