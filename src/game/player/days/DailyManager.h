#pragma once

#include <cstdint>

#include "engine/base/links/Signal.h"
#include "game/core/services/MonoSingleton.h"

namespace game {

/// Knows when a new day has begun, and how often the player went where on it.
class DailyManager : public MonoSingleton<DailyManager> {
 public:
  /// Once a day, at midnight or with the first look at the clock after it.
  engine::Signal<> DayChanged;

  void Init();
  void OnPaused(bool paused) override;

  // Which tip the curtain shows: counted from each start of the game on
  int enterMergeTimes() const { return enterMergeTimes_; }
  int enterFashionTimes() const { return enterFashionTimes_; }
  void EnterMergeGame();
  void EnterFashion();

  /// True for the first question of a day.
  bool CheckNoFirstEnterMerge();

 private:
  void CheckDay(int64_t);

  int enterMergeTimes_ = 0, enterFashionTimes_ = 0;
};

}  // namespace game
