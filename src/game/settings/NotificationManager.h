#pragma once

#include <string>

#include "game/core/services/MonoSingleton.h"

namespace game {

/// Calls the player back while the game is away: when his energy is full again, and before his first pack goes.
class NotificationManager : public MonoSingleton<NotificationManager> {
 public:
  /// Asks whether it may.
  void OnLoading();
  /// He is at home: nothing has to call him.
  void OnLandPage();

  void OnPaused(bool paused) override;

 private:
  engine::Routine RequestPermission();
  bool wasAtHome_ = false;
};

}  // namespace game
