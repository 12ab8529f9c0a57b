#pragma once

#include "engine/base/links/Signal.h"
#include "engine/base/run/PerRun.h"

namespace game {

/// Lets screens over the counter, or beside it, control it without knowing its classes. The counter listens while it is
/// open.
class AtCounter : public engine::Singleton<AtCounter> {
 public:
  bool IsOpen() const { return !GoHome.Empty(); }

  engine::Signal<> GoHome;
  engine::Signal<> GoToTasks;  ///< goes home as well, and opens the task dialog there
};

}  // namespace game
