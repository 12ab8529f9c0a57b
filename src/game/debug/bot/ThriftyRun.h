#pragma once

#include "game/debug/bot/CounterRun.h"

namespace game {

/// Plays at the counter as most people do: buys nothing, thinks before each move, and comes back later when the energy
/// or the boxes are used up.
class ThriftyRun : public CounterRun {
 public:
  using CounterRun::CounterRun;

  engine::Routine Play() override;

 protected:
  /// Prefers items that aren't cooling down.
  Cell* FindBest(int itemType) const override;
  engine::Routine HandleTapResult(Cell& box) override;
  bool MayOpen(const Cell& box) const override { return !IsOnCooldown(box); }
  engine::Routine FinishAllItemCD() override { co_return; }
  /// Sells only if the board is full.
  engine::Routine RandomSellItems() override;
  double PauseOf(double seconds) const override { return seconds + 1; }

 private:
  /// Returns the type of a box that gives something the guests lack, preferably one that isn't cooling down, or 0.
  int WantedBox() const;
  engine::Routine EndSession();
};

}  // namespace game
