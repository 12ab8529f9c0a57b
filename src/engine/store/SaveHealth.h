#pragma once

#include "engine/base/links/Signal.h"
#include "engine/base/run/PerRun.h"

namespace engine {

enum class SaveTrouble { DiskFull, Other };

/// What befalls the saved game, for whoever tells the player.
struct SaveHealth : Singleton<SaveHealth> {
  /// Something was damaged, and came back from the copy.
  bool restored = false;
  /// Something can't be read in the copy either; it is kept aside, and begins anew.
  bool unreadable = false;
  /// A newer program has saved it: this one may not know all that it finds.
  bool fromNewer = false;
  /// Nothing reaches the disk; it is tried again with each change. Comes again every few minutes while that lasts.
  Signal<SaveTrouble> Failing;
};

}  // namespace engine
