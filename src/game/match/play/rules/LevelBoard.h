#pragma once

#include <cstdint>

#include "engine/base/links/Signal.h"
#include "engine/base/run/Random.h"
#include "game/match/play/rules/LevelRecord.h"

namespace game {

class TileGrid;
struct TileMatch;

/// Something for the screen to show, or to play a sound for.
struct LevelEvent {
  enum What {
    Matched,   ///< `count` tiles around `at`
    Made,      ///< a match has left a trick behind, which is a special piece
    Used,      ///< a booster has the effect of that trick
    Burst,     ///< a piece begins to disappear; a trick takes effect now
    Found,     ///< felt, a parcel or stitches were removed
    Counted,   ///< a goal needs one less of that tile; sent at once, whatever `delay` is
    Landed,    ///< a piece has stopped falling
    Shuffled,  ///< no match was possible any more
  };
  What what;
  Square at;
  Tile tile = Tile::None;
  Trick trick = Trick::None;
  int count = 0;
  int chain = 0;    ///< number of matches since the last touch, or of tricks made at the end of a won level
  float delay = 0;  ///< seconds until it shows
};

/// The rules of a level that is being played: what touches and boosters do, and how pieces fall. It needs no screen.
/// Each piece moves as soon as it can, without waiting for others, and any piece at rest can be touched meanwhile.
class LevelBoard {
 public:
  LevelBoard(LevelRecord record, uint64_t seed);

  const LevelRecord& Record() const { return record_; }
  /// Returns a record to continue from later, in which all movement has ended.
  LevelRecord Snapshot() const;

  engine::Signal<const LevelEvent&> Happened;

  // Moves of the player. They return false if nothing happens, and then cost no move

  bool Swap(Square from, Square to);
  /// Sets off a trick.
  bool Tap(Square at);
  /// Uses a booster. The magic wand ignores `at`.
  bool Use(CandyBoosterType booster, Square at);

  /// Replaces a random tile with that trick.
  void Place(Trick trick);
  /// Adds moves, which don't count towards the stars.
  void AddMoves(int count);

  // The level is won

  /// Turns one of the remaining moves into a trick. Returns false if there is no move left, or no place for the trick.
  bool TurnMoveIntoTrick();
  /// Sets off all tricks, one after the other.
  void SetOffTricks();

  void Step(float seconds);
  /// Returns whether nothing moves or is about to move.
  bool IsAtRest() const;
  /// Returns whether all goals are reached.
  bool IsWon() const { return record_.IsDone(); }
  /// Returns whether no move is left. The player may still have boosters, which need none.
  bool IsLost() const { return !IsWon() && record_.moves == 0 && IsAtRest(); }

 private:
  using Squares = std::vector<Square>;
  /// Seconds in which a piece changes places, bursts, and hits the next piece of a row.
  static constexpr float kGlide = 0.14f, kVanish = 0.16f, kRipple = 0.025f;

  /// Replaces a random tile at rest with that trick. Returns false if there is no such tile.
  bool ReplaceTile(Trick trick, int chain = 0);
  bool CanPlay() const { return record_.moves > 0 && !IsWon(); }
  /// Adds points. Once the level is won, only remaining moves count, so that skipping the celebration costs no star.
  void Score(int points) { record_.score += IsWon() ? 0 : points; }
  /// Scores moves that the player didn't need, so that a quick win brings the most stars.
  void ScoreMoves(int count);
  void Exchange(Square from, Square to);
  void SpendMove();

  // Leaving: LevelHits.cpp

  void Clear(const TileMatch& match, float delay);
  void Hit(Square at, float delay);
  void OnRemoved(Tile what, Square at, float delay);
  void Vanish(float seconds);
  /// Lets a trick take effect. A palette affects all tiles like `tile`.
  void ApplyTrick(Trick trick, Square from, Tile tile);
  /// Combines two tricks that were swapped with each other. Together they have a larger effect.
  void Combine(Square one, Square other);
  /// Turns all tiles of the most frequent kind into that trick and sets them off. Returns the kind.
  Tile Spread(Trick trick);
  Tile MostFrequent() const;
  /// Removes from the board what one goal still needs. Returns false if there is nothing of it.
  bool RemoveForGoal();

  // Falling: LevelFall.cpp

  void Drop();
  void Fill(Square at);
  void Slide(Square at);
  void MovePiece(Square to, Square from);
  void Spawn(Square at);
  Tile Draw();
  /// Moves all pieces. Returns whether one has come to rest.
  bool Move(float seconds);
  bool Fall(Square at, float seconds, float& below);
  void ShuffleIfStuck();
  bool Shuffle(bool bringsNew);

  LevelRecord record_;
  Squares squares_;  ///< the squares that the board has, row by row
  engine::Random random_;
  int pieces_ = 0, chain_ = 0;
};

}  // namespace game
