/*
 * Gives rewards to the player at once but holds back the numbers on the screen until the pictures
 * arrive. Grant adds the reward without notifying and returns a Flight, whose amount is counted in
 * `flying`. Shown subtracts that sum from what the player has. Landing removes the amount and
 * sends the counter's event.
 */
#include "game/player/rewards/Flight.h"

#include <algorithm>
#include <array>
#include <iterator>
#include <utility>

#include "engine/base/run/Log.h"
#include "game/core/services/EventManager.h"
#include "game/player/PlayerHooks.h"
#include "game/player/energy/PowerProxy.h"
#include "game/player/profile/UserProxy.h"

namespace game {
namespace {

struct CounterKind {
  EventId changed;
  int (*held)();
};
// Turns a field of the model into a plain function that fits `held`.
template <int UserModel::*field>
int HeldByUser() {
  return User().Model().*field;
}
// Indexed by Counter, so the entries must stay in the order of that enum.
constexpr CounterKind kCounters[] = {
    {EventId::EnergyChanged, [] { return Power().PowerCount(); }},
    {EventId::CoinsChanged, HeldByUser<&UserModel::CoinCount>},
    {EventId::DiamondsChanged, HeldByUser<&UserModel::DiamondCount>},
    {EventId::LivesChanged, HeldByUser<&UserModel::LiveCount>},
};

// The sum of the amounts under way for each counter, shared by all flights.
engine::PerRun<std::array<int, std::size(kCounters)>> flying;

}  // namespace

// The amount that all copies of one Flight share. It can't be copied itself, because a second
// destructor would subtract the amount again.
class Flight::Cargo {
 public:
  Cargo(Counter counter, int amount) : counter_(static_cast<size_t>(counter)), amount_(amount) {
    (*flying)[counter_] += amount_;
  }
  Cargo(const Cargo&) = delete;
  ~Cargo() { Land(); }

  void Land() {
    // The amount becomes 0 on landing, so the destructor or a second Land() does nothing.
    if (amount_ == 0) return;
    (*flying)[counter_] -= std::exchange(amount_, 0);
    // Sent after the subtraction, so that Shown() already gives the new number. Failures are
    // caught here because the destructor also takes this path, and an exception leaving it would
    // end the program.
    engine::TryOrLog("a counter", [this] { EventManager::Instance().NotifyEvent(kCounters[counter_].changed); });
  }

 private:
  size_t counter_;
  int amount_;
};

Flight::Flight(Counter counter, int amount) : cargo_(std::make_shared<Cargo>(counter, amount)) {}

void Flight::Land() const {
  if (cargo_) cargo_->Land();
}

int Flight::Shown(Counter counter) {
  const size_t index = static_cast<size_t>(counter);
  // With 130 coins of which 30 are flying, this shows 100. If the player spends down to 10
  // meanwhile, 10 - 30 is shown as 0.
  return std::max(kCounters[index].held() - (*flying)[index], 0);
}

Flight Grant(const Reward& reward) {
  UserProxy& user = User();
  switch (reward.RewardType) {
    case RewardType::Energy:
      Power().AddPower(reward.SourceSceneType, reward.Num, false, reward.exParam);
      return {Counter::Energy, reward.Num};
    case RewardType::Coin:
      user.AddCoin(reward.Num, false, reward.CoinTransferScene, reward.exParam);
      return {Counter::Coins, reward.Num};
    case RewardType::Diamond: {
      user.AddDiamond(reward.Num, {.exParam = reward.exParam, .notify = false, .scene = reward.DiamondTransferScene});
      return {Counter::Diamonds, reward.Num};
    }
    case RewardType::Props:
      PlayerHooks::Instance().AddOrderReward({reward.ConfigId,
                                              {reward.PropsSource, reward.ItemGetType, reward.exParam},
                                              reward.Num,
                                              reward.PriceType,
                                              reward.Price});
      return {};
  }
  return {};
}

GrantedRewards GrantAll(const RewardList& rewards) {
  GrantedRewards granted;
  // The caller has to keep the result: flights that are dropped land immediately.
  for (const Reward& reward : rewards) granted.push_back({reward, Grant(reward)});
  return granted;
}

}  // namespace game
