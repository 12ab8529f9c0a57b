#pragma once

#include <memory>
#include <vector>

#include "game/player/rewards/Reward.h"

namespace game {

/// The counters on the screen that show what the player has.
enum class Counter { Energy, Coins, Diamonds, Lives };

/// A reward that the player already owns while its picture still flies to its counter. Give the reward in the same step
/// that takes away its price, and keep the Flight in the callback that ends the picture's flight:
///
///     user.AddCoin(30, false, CoinTransferScene::FinishOrder, orderType, orderId);
///     TrailEffectUI::FlyReward(Goal::Coins, from, Flight(Counter::Coins, 30));
///
/// The counter changes when the flight lands. If the picture never arrives, this happens when the last copy is
/// destroyed.
class Flight {
 public:
  /// A flight without content, which counts as landed.
  Flight() = default;
  Flight(Counter counter, int amount);

  void Land() const;

  /// The number to show on a counter: what the player has, without what is still flying.
  static int Shown(Counter counter);

 private:
  class Cargo;
  std::shared_ptr<Cargo> cargo_;
};

/// A reward that the player already owns, for screens to show.
struct GrantedReward {
  game::Reward reward;
  game::Flight flight;
};
using GrantedRewards = std::vector<GrantedReward>;

/// Gives the reward now without updating the counters. For items of the board, the flight is empty.
Flight Grant(const Reward& reward);
/// Gives all of them. Rules call this in the step that makes the player their owner, and return the result.
GrantedRewards GrantAll(const RewardList& rewards);

}  // namespace game
