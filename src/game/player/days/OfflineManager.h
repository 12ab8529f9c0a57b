#pragma once

#include "engine/base/links/Signal.h"
#include "game/core/services/MonoSingleton.h"

namespace game {

/// Notes when the game goes to the background or ends, and makes up for the time away.
class OfflineManager : public MonoSingleton<OfflineManager> {
 public:
  /// Last chance to change what is saved: whoever counts time on the screen adds it up.
  engine::Signal<> Leaving;
  /// Whoever counts time on the screen begins anew.
  engine::Signal<> Back;

  void Init();
  void SaveOfflineData();
  void OnPaused(bool paused) override;

 private:
  void MakeUp();
};

}  // namespace game
