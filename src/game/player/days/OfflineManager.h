#pragma once

#include <cstdint>

#include "engine/base/links/Signal.h"
#include "game/core/services/MonoSingleton.h"

namespace game {

/// Notes when the player was last here, and makes up for the time away.
class OfflineManager : public MonoSingleton<OfflineManager> {
 public:
  /// Last chance to change what is saved: whoever counts time on the screen adds it up.
  engine::Signal<> Leaving;
  /// Whoever counts time on the screen begins anew.
  engine::Signal<> Back;

  /// How long he was away before this visit.
  int64_t SecondsAway() const { return away_; }

  void Init();
  void SaveOfflineData();
  void OnPaused(bool paused) override;

 private:
  void StillHere(int64_t = 0);
  void MakeUp();

  int64_t away_ = 0;
};

}  // namespace game
