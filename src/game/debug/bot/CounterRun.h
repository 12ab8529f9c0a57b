#pragma once

#include "game/debug/bot/GuardedRoutines.h"
#include "game/merge/board/Board.h"

namespace game {

/// Plays at the counter: merges, opens boxes and serves guests until the player can pay for a task. If that makes
/// little progress, the bot uses tools, and as a last resort it sells items. It buys whatever it needs.
class CounterRun {
 public:
  explicit CounterRun(GuardedRoutines& routines) : routines_(routines) {}
  virtual ~CounterRun() = default;
  CounterRun(const CounterRun&) = delete;

  /// Plays, then goes home.
  virtual engine::Routine Play();

  /// Selects the item and sells it with the button in the bottom bar.
  static void SellItem(Board::Cell& cell);
  /// Opens boxes of this type until they are used up or the board is full.
  engine::Routine CoUseBoxWithLife(int boxType);

 protected:
  using Cell = Board::Cell;

  static bool IsTaskFinished();
  static bool IsOnCooldown(const Cell& box);
  /// Returns the best box of this type, or else of the type that gives such items, or nullptr.
  Cell* FindBox(int itemType) const;
  static engine::Routine GoHome();

  engine::Routine MergeAllItems(bool usesOtherItems);
  /// Taps a box of this type, or one that gives such items.
  engine::Routine ClickBoxUtilBoardFilled(int itemType);
  engine::Routine ClickFinishedOrders();
  engine::Routine ClickRewardToBoard();
  engine::Routine UseAllCustomBox();
  engine::Routine CollectAllSpecialItem();
  engine::Routine UseAcceleratorItem(Cell& box);
  engine::Routine TakeEnergy();

  /// Returns the highest item of this type, or nullptr.
  virtual Cell* FindBest(int itemType) const;
  /// Deals with what may follow a tap on the box: it cools down, or the player has run out of energy.
  virtual engine::Routine HandleTapResult(Cell& box);
  /// Returns whether the box is worth a tap now.
  virtual bool MayOpen(const Cell& /*box*/) const { return true; }
  virtual engine::Routine FinishAllItemCD();
  virtual engine::Routine RandomSellItems();
  /// Returns how long to wait before the next move.
  virtual double PauseOf(double seconds) const { return seconds; }

  engine::RoutineHandle Run(const char* name, engine::Routine routine, double maxTime) {
    return routines_.StartSafeCoroutine(name, std::move(routine), maxTime);
  }

 private:
  // For when there is little to merge, in CounterRunTools.cpp

  engine::Routine UseOtherItems(int merges);
  engine::Routine ClickCustomerItems();
  engine::Routine ClickCustomerItemByType(int itemType);
  engine::Routine UseAllBoxByType(int boxType);
  /// Returns the type of the first box that can be used up, or 0.
  int FindBoxWithLife() const;
  bool IsUsedUp(int boxType) const;
  engine::Routine UseAllBoxWithLife();
  engine::Routine UseAllMagicBall();
  engine::Routine UseScissorsItem();

  GuardedRoutines& routines_;
  int currencyClicks_ = 0;  ///< in the last round of collecting
  int lastSoldCount_ = 0;
};

}  // namespace game
