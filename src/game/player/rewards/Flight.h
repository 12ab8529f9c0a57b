#pragma once

#include <memory>

#include "game/player/rewards/RewardDialogItemData.h"

namespace game {

/// What shows how much the player has.
enum class Counter { Energy, Coins, Diamonds, Lives };

/// Something that was paid already and whose picture still flies to its counter. Pay in the step that takes away what
/// it is paid for, and hold the flight in whatever ends the picture's way:
///
///     user.AddCoin(30, false, CoinTransferScene::FinishOrder, orderType, orderId);
///     TrailEffectUI::FlyHome(Goal::Coins, from, Flight(Counter::Coins, 30));
///
/// The counter changes when it lands. If the way is cut short, it does when the last copy goes.
class Flight {
 public:
  /// Of nothing: it has landed.
  Flight() = default;
  Flight(Counter counter, int amount);

  /// What has not landed yet.
  int Left() const;
  void Land() const;
  /// One of several pictures has arrived and so many still fly: its share counts.
  void LandPart(int stillFlying) const;

  /// What a counter shows: all that the player has but what still flies.
  static int Shown(Counter counter);

 private:
  class Load;
  std::shared_ptr<Load> load_;
};

/// Gives the reward now, without a word to the counters. Things for the board need no flight: theirs has landed.
Flight Grant(const RewardDialogItemData& reward);

}  // namespace game
