#pragma once

#include <functional>
#include <map>
#include <string>

#include "engine/base/run/DateTime.h"

namespace framework {

/// Notes that the system would show while the game is away. They are only listed.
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
  /// Pending until the next step.
  void Request();
  /// One with the same id is replaced.
  void Schedule(int id, Notice notice);
  void CancelAll();
  const std::map<int, Notice>& Scheduled() const { return scheduled_; }

 private:
  Permission state_ = Permission::NotRequested;
  std::map<int, Notice> scheduled_;
};

}  // namespace framework
