#pragma once

#include "game/debug/bot/GuardedRoutines.h"
#include "game/merge/board/Board.h"

namespace game {

/// How the bot plays at the counter: it merges, opens boxes and serves guests, until it can pay for a task. When little
/// goes on it uses tools, and at last it sells something.
class CounterRun {
 public:
  explicit CounterRun(GuardedRoutines& routines) : routines_(routines) {}

  engine::Routine Play(bool buysNothing);

  /// As the player does it.
  static void SellItem(Board::Cell& cell);
  /// Until the board is full, or the boxes of that kind are used up.
  engine::Routine CoUseBoxWithLife(int boxType);

 private:
  using Cell = Board::Cell;

  engine::Routine MergeAllItems(bool withOtherThings);
  engine::Routine DoOtherThings();
  /// Taps the best box of that kind.
  engine::Routine ClickBoxUtilBoardFilled(int boxType);
  engine::Routine GoOnWith(Cell& box);
  engine::Routine EndSitting();
  bool CanPayTask() const;
  /// Whoever buys nothing also takes time to think.
  double Unhurried(double seconds) const;
  engine::Routine ClickFinishedOrders();
  engine::Routine ClickRewardToBoard();

  // When little merges: CounterRunTools.cpp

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
  int merges_ = 0;          ///< by the last round of merging
  int currencyClicks_ = 0;  ///< by the last round of collecting
  int lastSoldCount_ = 0;
};

}  // namespace game
