#pragma once

#include <string>

#include "game/core/services/MonoSingleton.h"

namespace game {

/// Notifies the player while the game is in the background: when energy is full, and before the first pack expires.
class NotificationManager : public MonoSingleton<NotificationManager> {
 public:
  /// Asks for permission to send notifications.
  void OnLoading();
  /// Cancels all notifications, since the player is back at home.
  void OnLandPage() { CleanNotification(); }
  /// Records whether notifications are allowed.
  void OnUIMainFormInit();

  /// Cancels all notifications that are scheduled or shown.
  void CleanNotification();
  void OnPaused(bool paused) override;

 private:
  engine::Routine RequestPermission();
};

}  // namespace game
