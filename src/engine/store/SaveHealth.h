#pragma once

#include "engine/base/links/Signal.h"
#include "engine/base/run/PerRun.h"

namespace engine {

enum class SaveTrouble { DiskFull, Other };

/// Problems with the saved game, for the code that tells the player about them.
struct SaveHealth : Singleton<SaveHealth> {
  /// Something was damaged and has been restored from the copy.
  bool restored = false;
  /// Something can't be read in the copy either. It was set aside, and that part starts afresh.
  bool unreadable = false;
  /// A newer version of the game has saved it, so this one may not know everything it finds.
  bool fromNewerVersion = false;
  /// Nothing can be written to the disk. Sent again every few minutes while that lasts; each change tries again.
  Signal<SaveTrouble> Failing;
};

}  // namespace engine
