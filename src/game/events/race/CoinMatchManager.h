#pragma once

#include <vector>

#include "engine/base/values/Value.h"
#include "game/core/services/MonoSingleton.h"
#include "game/events/race/CoinMatchProxy.h"
#include "game/events/race/Rivals.h"
#include "game/player/rewards/Reward.h"

namespace game {

/// Runs the coin race. Coins that the player earns anywhere count; the rivals earn theirs as time goes by.
class CoinMatchManager : public MonoSingleton<CoinMatchManager> {
 public:
  /// Number of steps on the track. The last one is the finish.
  static constexpr int kSteps = 10;

  /// Called when the game starts.
  void Init();
  /// Gives the rivals the coins that they would have earned while the game was closed, once after each start.
  void CatchUp();
  /// Called when the player comes to the counter. Opens the race if a prize is waiting, once in each session.
  void EnterMerge();

  /// Starts the next round, unless one is being run or its prize is still waiting. `withTips` makes an open race
  /// dialog explain the round.
  void OpenNextRound(bool withTips);
  /// Restarts the time that each rival waits before earning again.
  void AllAiFirstDataRefresh();

  static int RivalCount();
  /// Returns the current round, or 1 before the first one.
  static int Round();
  static bool CheckIsLastRound();
  /// Returns the coins that a racer needs to finish `round`.
  static int GetTargetConfigData(int round);
  /// Returns the prize for `rank`. It is the same from the fourth place on.
  static RewardList GetRewardExcelData(int round, int rank);

  void OnCreated() override;
  void OnDestroyed() override;
  void OnFrame(float seconds) override;

  // For testers

  int AiSpeed = 1;
  int AiNum = 4;  ///< how many rivals earn coins

 private:
  void OnCoinsAdded(engine::Args& args);
  void PlayerGains(int coins);
  /// Lets a rival earn coins in response to those of the player.
  void RivalGains(CoinMatchCharacter& rival, int playersCoins);
  void RestartWait(const CoinMatchCharacter& rival);
  void EarnWhileAway();
  void Rank();
  void CheckTarget(CoinMatchCharacter& racer);

  /// Indexed like the list of racers; the player's entry is unused. Empty until the rivals have caught up.
  std::vector<Rivals::CoinMatchAiCoinData> nextGains_;
  bool hasEnteredMerge_ = false;
};

}  // namespace game
