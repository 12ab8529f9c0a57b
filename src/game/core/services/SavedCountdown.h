#pragma once

#include <cstdint>
#include <string>

#include "game/core/utils/TimeUtils.h"

namespace game {

/// A countdown that is stored in the preferences and continues while the game is closed.
class SavedCountdown {
 public:
  /// Takes the names of the preferences for its start and its length.
  SavedCountdown(std::string since, std::string length);

  void Start(int64_t seconds);
  int64_t SecondsLeft() const;
  /// Returns when it ends or has ended, or TimeUtils::kNever if it was never started.
  sys_seconds End() const;

 private:
  std::string since_, length_;
};

}  // namespace game
