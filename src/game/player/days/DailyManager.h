#pragma once

#include <cstdint>

#include "engine/base/links/Signal.h"
#include "game/core/services/MonoSingleton.h"

namespace game {

/// Notices when a new day begins, and counts how often the player has entered some scenes.
class DailyManager : public MonoSingleton<DailyManager> {
 public:
  /// Sent once a day: at midnight, or when the game first checks the clock after it.
  engine::Signal<> DayChanged;

  void Init();
  void OnPaused(bool paused) override;

  // Numbers of the tips on the curtain, which start again with each run
  int enterMergeTimes() const { return enterMergeTimes_; }
  int enterFashionTimes() const { return enterFashionTimes_; }
  void EnterMergeGame();
  void EnterFashion();

  /// Returns true for the first call of a day.
  bool CheckNoFirstEnterMerge();

 private:
  void CheckDay(int64_t);

  int enterMergeTimes_ = 0, enterFashionTimes_ = 0;
};

}  // namespace game
