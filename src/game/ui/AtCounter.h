#pragma once

#include "engine/base/links/Signal.h"
#include "engine/base/run/PerRun.h"

namespace game {

/// The counter, for those who lie over it or beside it and don't know its screens. It listens while the player is
/// there.
class AtCounter : public engine::Singleton<AtCounter> {
 public:
  bool IsOpen() const { return !GoHome.Empty(); }

  engine::Signal<> GoHome;
  engine::Signal<> GoToTasks;  ///< home as well, where their dialog opens
};

}  // namespace game
