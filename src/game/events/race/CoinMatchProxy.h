#pragma once

#include "game/events/calendar/ActivityOwner.h"
#include "game/events/race/CoinMatchModel.h"
#include "game/player/saving/BaseProxy.h"

namespace game {

/// The race for coins between the player and four other shops: its rounds, and who is where. CoinMatchManager runs it.
class CoinMatchProxy : public ModelProxy<CoinMatchModel>, public ActivityOwner {
 public:
  static constexpr const char* kName = "CoinMatchProxy";
  CoinMatchProxy() : ModelProxy(kName) {}
  void OnRegister() override;

  bool IsRunning() const { return Stage(ActivityStageType::Running) > 0 && !Model().AllCharactersData.empty(); }
  /// All rounds are run.
  bool IsComplete() const { return Stage(ActivityStageType::RunningButFinished) > 0; }
  /// Its card stands beside the guests.
  bool CanShowOrder() const { return IsRunning() && !IsComplete(); }
  /// 1 on the first day; 0 while there is none.
  int GetDay() const;

  /// While there is a race, or the last one is remembered.
  const CoinMatchCharacter& GetPlayer() const { return Model().AllCharactersData.front(); }
  /// As things stand, or stood at the end of the round; 1 before the first race.
  int PlayersRank() const;

  /// The player has seen what it is about.
  void Welcomed();
  /// He has set off.
  void PlayerStartGuide();

  // Rounds

  void OpenCurrentRound();
  /// Has reached the target. The round is over with the player, or with the third one.
  void FinishRoundTarget(CoinMatchCharacter& racer);
  /// True when the prize of the last round is the player's now: whoever asks gives it in the same step.
  bool PlayerGetReward();
  void CompleteActivity();
  /// For testers.
  void SetRound(int round);

  // For the calendar

  const char* ActivityName() const override;
  bool IsForThisPlayer() const override;
  int64_t GetStartTimeStamp() const override { return Model().StartTimeStamp; }
  int GetRunId() const override { return IsRunning() ? Model().Id : 0; }
  void Forecast() override {}
  void Start(int id) override;
  void End() override;
  void StartRace(int id);
  /// As it is now, until the calendar says that it still runs. Before anything changes only because time has passed.
  void KeepRun();

 private:
  /// True when the last race is not over after all, and goes on: the clock had been wrong.
  bool ResumeRace(int id);
  int Stage(const char* stage) const { return Model().ActivityStageState.Get(stage); }
};

/// While the game is loaded.
CoinMatchProxy& CoinMatch();

}  // namespace game
