#pragma once

#include "game/debug/bot/GuardedRoutines.h"
#include "game/merge/board/Board.h"

namespace game {

/// Plays at the counter: merges, opens boxes and serves guests until the player can pay for a task. If that makes
/// little progress, the bot uses tools, and as a last resort it sells items.
class CounterRun {
 public:
  explicit CounterRun(GuardedRoutines& routines) : routines_(routines) {}

  engine::Routine Play(bool buysNothing);

  /// Selects the item and sells it with the button in the bottom bar.
  static void SellItem(Board::Cell& cell);
  /// Opens boxes of this type until they are used up or the board is full.
  engine::Routine CoUseBoxWithLife(int boxType);

 private:
  using Cell = Board::Cell;

  engine::Routine MergeAllItems(bool usesOtherItems);
  engine::Routine UseOtherItems();
  /// Taps the best box of this type.
  engine::Routine ClickBoxUtilBoardFilled(int boxType);
  engine::Routine HandleTapResult(Cell& box);
  engine::Routine EndSession();
  bool CanPayTask() const;
  /// Adds time to think if the bot plays like a person who buys nothing.
  double WithThinkingTime(double seconds) const;
  engine::Routine ClickFinishedOrders();
  engine::Routine ClickRewardToBoard();

  // For when there is little to merge, in CounterRunTools.cpp

  engine::Routine ClickCustomerItems();
  engine::Routine ClickCustomerItemByType(int itemType);
  engine::Routine CollectAllSpecialItem();
  engine::Routine FinishAllItemCD();
  engine::Routine UseAllCustomBox();
  engine::Routine UseAllBoxWithLife();
  engine::Routine UseAllMagicBall();
  engine::Routine UseAcceleratorItem(Cell& box);
  engine::Routine UseScissorsItem();
  void UseFreeEnergy();
  engine::Routine RandomSellItems();

  engine::RoutineHandle Run(const char* name, engine::Routine routine, double maxTime) {
    return routines_.StartSafeCoroutine(name, std::move(routine), maxTime);
  }

  GuardedRoutines& routines_;
  bool buysNothing_ = false;
  int merges_ = 0;          ///< in the last round of merging
  int currencyClicks_ = 0;  ///< in the last round of collecting
  int lastSoldCount_ = 0;
};

}  // namespace game
