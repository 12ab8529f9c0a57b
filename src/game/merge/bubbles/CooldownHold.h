#pragma once

#include <cstdint>
#include <vector>

#include "engine/scene/Component.h"
#include "game/merge/board/records/MergeItemStatusModel.h"

namespace game {

/// While this object exists, bubbles on the player's board lose no time, and boxes don't either if asked for. The saved
/// game is kept up to date as well, in case the game is closed meanwhile.
class CooldownHold {
 public:
  static constexpr int kNoLimit = 0;

  enum Kind { Bubbles, BubblesAndBoxes };

  /// Holds those of the items that are of this kind. The hold ends after `maxSeconds` seconds, or when the host is
  /// destroyed.
  CooldownHold(engine::Component& host, const std::vector<ItemRecord>& items, int maxSeconds = kNoLimit,
               Kind kind = Bubbles);
  ~CooldownHold() { End(); }
  CooldownHold(const CooldownHold&) = delete;

  bool Empty() const { return held_.empty(); }
  /// Ends the hold, so that time runs again.
  void End();

  /// Returns the price of the most expensive bubble in diamonds.
  int HighestPrice() const;
  /// Gives the bubbles their full time back.
  void Refill();

 private:
  struct Held {
    ItemRecord item;
    int64_t secondsLeft;
  };
  void KeepTime();

  std::vector<Held> held_;
  int maxSeconds_, seconds_ = 0;
  engine::RoutineHandle holding_;
};

}  // namespace game
