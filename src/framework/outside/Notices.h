#pragma once

#include <functional>
#include <map>
#include <string>

#include "engine/base/run/DateTime.h"

namespace framework {

/// Notifications for the system to show while the game is not running. Here they are only listed.
class Notices {
 public:
  enum class Permission {
    NotRequested,
    Allowed,
    Denied,
    DeniedDontAskAgain,
    RequestPending,
    NotificationsBlockedForApp
  };
  struct Notice {
    std::string title, text;
    engine::DateTime at;  ///< local time
  };

  Permission State() const { return state_; }
  /// Asks for permission. The answer comes in a later step; until then the state is RequestPending.
  void Request();
  /// Replaces a notification with the same id.
  void Schedule(int id, Notice notice);
  void CancelAll();
  const std::map<int, Notice>& Scheduled() const { return scheduled_; }

 private:
  Permission state_ = Permission::NotRequested;
  std::map<int, Notice> scheduled_;
};

}  // namespace framework
