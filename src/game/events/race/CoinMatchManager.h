#pragma once

#include <vector>

#include "engine/base/values/Value.h"
#include "game/core/services/MonoSingleton.h"
#include "game/events/race/CoinMatchProxy.h"
#include "game/events/race/Rivals.h"
#include "game/player/rewards/RewardDialogItemData.h"

namespace game {

/// Runs the coin race: whatever the player earns anywhere counts, and his rivals earn as time goes by.
class CoinMatchManager : public MonoSingleton<CoinMatchManager> {
 public:
  /// To the finish, which is the last one.
  static constexpr int kSteps = 10;

  /// The rivals make up for the time in which the game was away.
  void Init();
  /// At the counter. Who has a prize waiting is told once in each run of the game.
  void EnterMerge();

  /// Nothing while one is being run or its prize waits. `withTips`: the race dialog tells what it is about.
  void OpenNextRound(bool withTips);
  /// From now on each rival waits until he earns again.
  void RestAll();

  static int RivalCount();
  /// The present one; before the first, that.
  static int Round();
  static bool CheckIsLastRound();
  /// So many coins win a round.
  static int GetTargetConfigData(int round);
  /// From the fourth place on they are the same.
  static RewardList GetReward(int round, int rank);

  void OnCreated() override;
  void OnDestroyed() override;
  void OnFrame(float seconds) override;

  // For testers

  int AiSpeed = 1;
  int AiNum = 4;  ///< so many rivals earn

 private:
  void OnCoinsAdded(engine::Args& args);
  void PlayerGains(int coins);
  /// Answers so many coins of the player.
  void RivalGains(CoinMatchCharacter& rival, int playersCoins);
  void Rest(const CoinMatchCharacter& rival);
  void CatchUp();
  void Rank();
  void CheckTarget(CoinMatchCharacter& racer);

  std::vector<Rivals::Gain> next_;  ///< by their places in the list of racers; the player's is not used
  bool hasEnteredMerge_ = false;
};

}  // namespace game
