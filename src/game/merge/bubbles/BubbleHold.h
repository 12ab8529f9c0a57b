#pragma once

#include <cstdint>
#include <vector>

#include "engine/scene/Component.h"
#include "game/merge/board/records/MergeItemStatusModel.h"

namespace game {

/// As long as it lives, bubbles of the player's board lose no time: also in what is saved, should the game end
/// meanwhile.
class BubbleHold {
 public:
  static constexpr int kEndless = 0;

  /// Of these things, those in bubbles. Without the host it ends, and after so many seconds.
  BubbleHold(engine::Component& host, const std::vector<ItemRecord>& items, int longest = kEndless);
  ~BubbleHold() { End(); }
  BubbleHold(const BubbleHold&) = delete;

  bool Empty() const { return held_.empty(); }
  /// Their time goes on.
  void End();

  /// The gems for the dearest of them.
  int DearestPrice() const;
  /// They go on as fresh as new.
  void Refill();

 private:
  struct Held {
    ItemRecord bubble;
    int64_t secondsLeft;
  };
  void KeepTime();

  std::vector<Held> held_;
  int longest_, seconds_ = 0;
  engine::RoutineHandle holding_;
};

}  // namespace game
