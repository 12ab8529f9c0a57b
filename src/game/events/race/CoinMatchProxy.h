#pragma once

#include <optional>

#include "game/events/calendar/ActivityOwner.h"
#include "game/events/race/CoinMatchModel.h"
#include "game/player/rewards/Flight.h"
#include "game/player/saving/BaseProxy.h"

namespace game {

/// The state of the coin race between the player and four other shops: its rounds and the racers' places.
/// CoinMatchManager runs the race.
class CoinMatchProxy : public ModelProxy<CoinMatchModel>, public ActivityOwner {
 public:
  static constexpr const char* kName = "CoinMatchProxy";
  CoinMatchProxy() : ModelProxy(kName) {}
  void OnRegister() override;

  bool IsRunning() const { return Stage(ActivityStageType::Running) > 0 && !Model().AllCharactersData.empty(); }
  /// Whether all rounds are finished.
  bool IsComplete() const { return Stage(ActivityStageType::RunningButFinished) > 0; }
  /// Whether the race's card is shown beside the guests.
  bool CanShowOrder() const { return IsRunning() && !IsComplete(); }
  /// Returns the day of the race, 1 on the first; 0 if there is no race.
  int GetDay() const;

  /// Requires that there is a race, or that the results of the last one are still stored.
  const CoinMatchCharacter& GetPlayer() const { return Model().AllCharactersData.front(); }
  /// Returns the player's current place, or the one at the end of the round; 1 before the first race.
  int PlayersRank() const;

  /// Records that the player has joined the race.
  void PlayerStartGuide();

  // Rounds

  void OpenCurrentRound();
  /// Records that `racer` has reached the target. The round ends with the player or with the third racer.
  void FinishRoundTarget(CoinMatchCharacter& racer);
  /// Grants the prize of the last round. Returns nullopt if it was claimed before.
  std::optional<GrantedRewards> PlayerGetReward();
  void CompleteActivity();
  /// For testers.
  void SetRound(int round);

  // For the calendar

  const char* ActivityName() const override;
  bool IsForThisPlayer() const override;
  sys_seconds GetStartTimeStamp() const override { return Model().StartTimeStamp; }
  int GetRunId() const override { return IsRunning() ? Model().Id : 0; }
  void Forecast() override {}
  void Start(int id) override;
  void End() override;
  void StartRace(int id);

 private:
  /// Resumes race `id` if it has ended only because the clock was wrong. Returns whether it did.
  bool ResumeRace(int id);
  /// Pays the prize of the last race if the player has not claimed it, because another race replaces its results.
  void PayForgottenPrize();
  int Stage(const char* stage) const { return Model().ActivityStageState.Get(stage); }
};

/// Returns the coin race. Valid while a saved game is loaded.
CoinMatchProxy& CoinMatch();

}  // namespace game
