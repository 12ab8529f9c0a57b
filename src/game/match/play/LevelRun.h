#pragma once

#include <cstdint>
#include <optional>
#include <vector>

#include "game/match/play/rules/LevelBoard.h"
#include "game/player/saving/ProxyManager.h"

namespace game {

/// What a won level pays.
struct LevelPrize {
  int coins = 0, diamonds = 0;
};

/// The level that the player is in, or has left in the middle.
struct LevelRunModel {
  FIELDS((std::optional<LevelRecord>, level), (LevelMode, mode),
         (bool, hasBegun),  // with the first move it costs a life
         (std::vector<CandyBoosterType>, taken), (int, steps), (int, realSteps), (int, moreSteps), (int, boostersUsed),
         (int, boostersAlong), (int, boostersAtFirst), (bool, hasBoughtBooster), (int, startPower),
         (int64_t, since))  // Unix time
};

class LevelRunProxy : public ModelProxy<LevelRunModel> {
 public:
  static constexpr const char* kName = "LevelRunProxy";
  LevelRunProxy() : ModelProxy(kName) {}
};

/// The player's way through a level: what it costs, what it pays, and where it goes on. Everything is saved in the step
/// in which it happens, so a level may be left or cut off at any moment and goes on from there. It has then cost its
/// life, and costs no other.
class LevelRun {
 public:
  static constexpr int kMoreSteps = 5;

  /// The level that waits, or a new one.
  LevelRun();

  LevelBoard& Board() { return *board_; }
  const LevelRecord& Record() const { return board_->Record(); }
  bool HasBegun() const { return Model().hasBegun; }
  /// One was left in the middle, and its life has gone already: it needs no other.
  static bool Waits();
  /// A life would go.
  static bool CostsToLeave();
  /// For which there are so many stars.
  int ScoreFor(int stars) const { return Record().ScoreFor(stars, Model().realSteps); }
  bool HasMoreSteps() const { return Model().moreSteps > 0; }
  /// How hard it is: LevelStrategyManager::GetPosition.
  int Position() const;

  /// What the level gives for nothing, once: the player has it now.
  std::optional<CandyBoosterType> TakeGift();
  /// Before the first move. Who leaves now takes them home again.
  void TakeAlong(const std::vector<CandyBoosterType>& own, const std::vector<CandyBoosterType>& presents);

  // What the player does. False: nothing comes of it, and it costs nothing

  bool Swap(Square from, Square to) { return Done(board_->Swap(from, to)); }
  bool Tap(Square at) { return Done(board_->Tap(at)); }
  /// Takes it from what the player has.
  bool Use(CandyBoosterType booster, Square at);
  void AddSteps(int count);

  void Step(float seconds);

  // The end

  bool IsWon() const { return board_->IsWon(); }
  bool IsLost() const { return board_->IsLost(); }
  /// It was given in the step in which the level was won.
  const LevelPrize& Prize() const { return prize_; }
  /// No move is left, and the player wants no more. False for a level that costs no life.
  bool Lose();
  /// In the middle. The board stays as it is.
  static void Leave();

 private:
  static LevelRunModel& Model() { return ProxyManager::Get<LevelRunProxy>()->Model(); }
  void Begin();
  bool Done(bool isDone);
  void Save();
  void Win();
  bool End(bool isWon);
  /// Some packs have a level between two others that gives coins.
  void LookForBonus(int level) const;

  std::optional<LevelBoard> board_;
  LevelPrize prize_;
  bool rests_ = true;
};

}  // namespace game
