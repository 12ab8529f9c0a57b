#pragma once

#include <functional>
#include <memory>
#include <vector>

#include "engine/base/run/PerRun.h"

namespace engine {

class SceneObject;

enum class TimeKind { Game, Real };

/// Delayed and repeated calls. They are cancelled when their owner is destroyed, but go on while it is hidden.
class Timers : public Singleton<Timers> {
 public:
  using Id = int;

  Id After(SceneObject& owner, double seconds, std::function<void()> action, TimeKind kind = TimeKind::Game);
  /// Calls `action` at most once per step. Calls that were missed, for example while the game was paused, are not made
  /// up for.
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
