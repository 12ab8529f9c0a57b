#pragma once

#include "engine/base/links/Signal.h"
#include "engine/base/run/PerRun.h"

namespace engine {

/// What befalls the saved game, for whoever tells the player.
struct SaveHealth : Singleton<SaveHealth> {
  /// It was damaged, and that of the last start taken up again.
  bool restored = false;
  /// From now on nothing reaches the disk; it is tried again with each change.
  Signal<> Failing;
};

}  // namespace engine
