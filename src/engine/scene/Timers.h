#pragma once

#include <functional>
#include <memory>
#include <vector>

#include "engine/base/run/PerRun.h"

namespace engine {

class SceneObject;

enum class TimeKind { Game, Real };

/// Calls that come later. They are dropped when their owner is destroyed, not when it is hidden.
class Timers : public Singleton<Timers> {
 public:
  using Id = int;

  Id After(SceneObject& owner, double seconds, std::function<void()> action, TimeKind kind = TimeKind::Game);
  /// Once a step at most: rounds that were missed, as while the game was paused, are lost.
  Id Every(SceneObject& owner, double seconds, std::function<void()> action, TimeKind kind = TimeKind::Game);
  void Cancel(Id timer);
  void Run();

 private:
  friend class Singleton<Timers>;
  Timers();
  ~Timers();

  struct Timer;
  Id Add(SceneObject& owner, double seconds, bool again, std::function<void()> action, TimeKind kind);

  std::vector<std::unique_ptr<Timer>> timers_;
  Id last_ = 0;
};

}  // namespace engine
