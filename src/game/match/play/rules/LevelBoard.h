#pragma once

#include <cstdint>

#include "engine/base/links/Signal.h"
#include "engine/base/run/Random.h"
#include "game/match/play/rules/LevelRecord.h"

namespace game {

class TileGrid;
struct TileMatch;

/// Something that can be seen and heard.
struct LevelEvent {
  enum What {
    Matched,   ///< `count` tiles around `at`
    Made,      ///< a match has left a trick behind
    Used,      ///< a booster works like that trick
    Burst,     ///< a piece begins to leave; a trick does now what it can
    Found,     ///< felt, a parcel or stitches have gone
    Counted,   ///< a goal wants one less of that tile; told at once, whatever `delay` is
    Landed,    ///< a piece has come to lie
    Shuffled,  ///< nothing could be matched any more
  };
  What what;
  Square at;
  Tile tile = Tile::None;
  Trick trick = Trick::None;
  int count = 0;
  int chain = 0;    ///< the matches since the last touch; so does a trick of the feast count
  float delay = 0;  ///< seconds until it shows
};

/// A level as it is played: what fingers and boosters do, and how pieces fall. It needs no screen. Each piece moves as
/// soon as it can and waits for no other; whatever lies still can be touched meanwhile.
class LevelBoard {
 public:
  LevelBoard(LevelRecord record, uint64_t seed);

  const LevelRecord& Record() const { return record_; }
  /// To go on with later: all that is on its way has happened.
  LevelRecord Snapshot() const;

  engine::Signal<const LevelEvent&> Happened;

  // What the player does. False: nothing comes of it, and it costs no move

  bool Swap(Square from, Square to);
  /// Sets off a trick.
  bool Tap(Square at);
  /// The wand needs no place.
  bool Use(CandyBoosterType booster, Square at);

  /// Comes to lie there in place of a tile.
  void Place(Trick trick);
  /// They bring no stars.
  void AddMoves(int count);

  // The level is won

  /// One of the moves that are left becomes a trick. False when there is none, or no place.
  bool TurnMove();
  /// All tricks go off, one after the other.
  void SetOffTricks();

  void Step(float seconds);
  /// Nothing moves, and nothing is about to.
  bool Rests() const;
  /// All is found.
  bool IsWon() const { return record_.IsDone(); }
  /// No move is left. Boosters need none.
  bool IsLost() const { return !IsWon() && record_.moves == 0 && Rests(); }

 private:
  using Squares = std::vector<Square>;
  /// In seconds: a piece changes places, bursts, and hits the next one of a row.
  static constexpr float kGlide = 0.14f, kVanish = 0.16f, kRipple = 0.025f;

  /// Any tile that lies still becomes that. False when there is no such tile.
  bool Turn(Trick trick, int chain = 0);
  bool MayTouch() const { return record_.moves > 0 && !IsWon(); }
  /// Once the level is won, only the moves that are left count: nobody loses a star by hurrying through the feast.
  void Score(int points) { record_.score += IsWon() ? 0 : points; }
  /// They are not played any more. Whoever wins quickly has the most stars.
  void ScoreMoves(int count);
  void Exchange(Square from, Square to);
  void SpendMove();

  // Leaving: LevelHits.cpp

  void Clear(const TileMatch& match, float delay);
  void Hit(Square at, float delay);
  void Gone(Tile what, Square at, float delay);
  void Vanish(float seconds);
  /// A trick does what it can; a palette works on that tile.
  void Play(Trick trick, Square from, Tile tile);
  /// Two tricks that were laid on each other do more than each of them.
  void PlayTogether(Square one, Square other);
  /// All tiles of the most frequent kind become that trick, and go off.
  Tile Spread(Trick trick);
  Tile MostFrequent() const;
  /// Takes what one goal still lacks off the board. False when nothing of it lies there.
  bool FindForGoal();

  // Falling: LevelFall.cpp

  void Drop();
  void Fill(Square at);
  void Slide(Square at);
  void Take(Square to, Square from);
  void Spawn(Square at);
  Tile Draw();
  /// True when something has come to lie.
  bool Move(float seconds);
  bool Fall(Square at, float seconds, float& below);
  void ShuffleIfStuck();
  bool Shuffle(bool bringsNew);

  LevelRecord record_;
  Squares squares_;  ///< that are there, row by row
  engine::Random chance_;
  int pieces_ = 0, chain_ = 0;
};

}  // namespace game
