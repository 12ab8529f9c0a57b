#pragma once

#include <cstdint>

#include "engine/base/run/DateTime.h"
#include "game/core/services/MonoSingleton.h"

namespace game {

/// Measures how long the player plays.
class UserManager : public MonoSingleton<UserManager> {
 public:
  void Init();

  // Seconds with the game in the foreground
  int64_t GameTimeToday() const { return static_cast<int64_t>(today_); }
  int64_t TotalGameTime() const { return static_cast<int64_t>(total_); }

  void OnFrame(float seconds) override;
  void OnPaused(bool paused) override;

 private:
  /// Resets the time of the day if a new one has begun.
  void CheckDay();
  void Store();

  engine::DateTime day_;
  double today_ = 0, total_ = 0, stored_ = 0;
  bool counting_ = false;
};

}  // namespace game
