#pragma once

#include <cstdint>
#include <optional>
#include <vector>

#include "game/core/utils/TimeUtils.h"
#include "game/match/play/rules/LevelBoard.h"
#include "game/player/saving/ProxyManager.h"

namespace game {

/// The reward of a won level.
struct LevelPrize {
  int coins = 0, diamonds = 0;
};

/// The level that the player is in, or has left unfinished.
struct LevelRunModel {
  FIELDS((std::optional<LevelRecord>, level), (LevelMode, mode),
         (bool, hasBegun),  // the first move was made, so the level costs a life
         (std::vector<CandyBoosterType>, taken), (int, steps), (int, realSteps), (int, moreSteps), (int, boostersUsed),
         (int, boostersAlong), (int, boostersAtFirst), (bool, hasBoughtBooster), (int, startPower),
         (sys_seconds, since), (std::string, target))  // the goals at the start, for records
};

class LevelRunProxy : public ModelProxy<LevelRunModel> {
 public:
  static constexpr const char* kName = "LevelRunProxy";
  LevelRunProxy() : ModelProxy(kName) {}
};

/// One play of a level: what it costs, what it pays, and where it continues. Everything is saved in the step in which
/// it happens, so the player can leave a level, or the game can end, at any moment. The level continues from there, and
/// doesn't cost another life.
class LevelRun {
 public:
  static constexpr int kMoreSteps = 5;

  /// Continues the unfinished level, or begins a new one.
  LevelRun();

  LevelBoard& Board() { return *board_; }
  const LevelRecord& Record() const { return board_->Record(); }
  bool HasBegun() const { return Model().hasBegun; }
  /// Returns whether leaving the level would cost a life.
  static bool LeavingCostsLife();
  /// Returns the score for that number of stars.
  int ScoreFor(int stars) const { return Record().ScoreFor(stars, Model().realSteps); }
  bool HasMoreSteps() const { return Model().moreSteps > 0; }
  /// Returns how hard the level is; see LevelStrategyManager::GetPosition().
  int Position() const;

  /// Gives the player this level's free booster, if it has one and hasn't given it before.
  std::optional<CandyBoosterType> TakeGift();
  /// Puts boosters on the board. Call it before the first move. A player who leaves before that move keeps their own.
  void PlaceBoosters(const std::vector<CandyBoosterType>& own, const std::vector<CandyBoosterType>& freeBoosters);

  // Moves of the player. They return false if nothing happens, and then cost nothing

  bool Swap(Square from, Square to) { return Done(board_->Swap(from, to)); }
  bool Tap(Square at) { return Done(board_->Tap(at)); }
  /// Uses one of the player's boosters.
  bool Use(CandyBoosterType booster, Square at);
  void AddSteps(int count);

  void Step(float seconds);

  // The end

  bool IsWon() const { return board_->IsWon(); }
  bool IsLost() const { return board_->IsLost(); }
  /// Returns the reward. It was given in the step in which the level was won.
  const LevelPrize& Prize() const { return prize_; }
  /// Ends the level when no move is left and the player wants no more. Returns false if the level costs no life.
  bool Lose();
  /// Leaves the level unfinished. The board stays as it is.
  static void Leave();

 private:
  static LevelRunModel& Model() { return ProxyManager::Get<LevelRunProxy>()->Model(); }
  void Begin();
  bool Done(bool isDone);
  void Save();
  void Win();
  bool End(bool isWon);
  /// Checks whether the pack has a bonus level before this one. Bonus levels give coins.
  void ScheduleBonusLevel(int level) const;

  std::optional<LevelBoard> board_;
  LevelPrize prize_;
  bool wasAtRest_ = true;
};

}  // namespace game
