#pragma once

#include <cstdint>
#include <vector>

#include "engine/scene/Component.h"
#include "game/merge/board/records/MergeItemStatusModel.h"

namespace game {

/// While this object exists, bubbles on the player's board lose no time. The saved game is kept up to date as well, in
/// case the game is closed meanwhile.
class BubbleHold {
 public:
  static constexpr int kNoLimit = 0;

  /// Holds the given items that are in bubbles. The hold ends after `maxSeconds` seconds, or when the host is
  /// destroyed.
  BubbleHold(engine::Component& host, const std::vector<ItemRecord>& items, int maxSeconds = kNoLimit);
  ~BubbleHold() { End(); }
  BubbleHold(const BubbleHold&) = delete;

  bool Empty() const { return held_.empty(); }
  /// Ends the hold, so that the bubbles' time runs again.
  void End();

  /// Returns the price of the most expensive bubble in diamonds.
  int HighestPrice() const;
  /// Gives the bubbles their full time back.
  void Refill();

 private:
  struct Held {
    ItemRecord bubble;
    int64_t secondsLeft;
  };
  void KeepTime();

  std::vector<Held> held_;
  int maxSeconds_, seconds_ = 0;
  engine::RoutineHandle holding_;
};

}  // namespace game
