#pragma once

#include <cstdint>

#include "engine/base/links/Signal.h"
#include "game/core/services/MonoSingleton.h"

namespace game {

/// Saves when the player was last here, and catches up on the time away.
class OfflineManager : public MonoSingleton<OfflineManager> {
 public:
  /// Sent before everything is saved. Listeners that measure time on a screen add it up now.
  engine::Signal<> Leaving;
  /// Sent when the player returns. Listeners that measure time on a screen start again.
  engine::Signal<> Back;

  /// How long the player was away before this visit.
  int64_t SecondsAway() const { return away_; }

  void Init();
  void SaveOfflineData();
  void OnPaused(bool paused) override;

 private:
  void SaveLeaveTime(int64_t = 0);
  void CatchUp();

  int64_t away_ = 0;
};

}  // namespace game
