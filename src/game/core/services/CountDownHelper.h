#pragma once

#include <cstdint>
#include <string>

#include "game/core/utils/TimeUtils.h"

namespace game {

/// A countdown that is stored in the preferences and continues while the game is closed.
class CountDownHelper {
 public:
  /// Takes the names of the preferences for its start and its length.
  CountDownHelper(std::string since, std::string length);

  /// Begins anew with that many seconds.
  void SetCurrentCd(int64_t seconds);
  /// Returns the seconds that are left.
  int64_t CurrentCd() const;
  /// Returns when it ends or has ended, or TimeUtils::kNever if it was never started.
  sys_seconds End() const;

 private:
  std::string since_, length_;
};

}  // namespace game
