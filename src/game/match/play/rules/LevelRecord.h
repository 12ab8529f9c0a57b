#pragma once

#include <algorithm>
#include <optional>
#include <vector>

#include "engine/base/values/Fields.h"
#include "engine/base/values/Geometry.h"
#include "game/match/MatchKinds.h"

namespace game {

/// What is to be found in a level. The first six lie on the board and match.
enum class Tile { None, Button, Bow, Cup, Lantern, Spool, Thimble, Felt, Parcel, Stitches };

/// What a piece does when it goes, in place of a tile that only matches.
enum class Trick { None, Row, Column, Round, Colour };

/// A place on the board, counted from the upper left.
struct Square {
  int x = 0, y = 0;
  friend constexpr Square operator+(Square a, Square b) { return {a.x + b.x, a.y + b.y}; }
  friend constexpr Square operator-(Square a, Square b) { return {a.x - b.x, a.y - b.y}; }
  friend constexpr bool operator==(Square, Square) = default;
};
inline constexpr Square kBeside[] = {{-1, 0}, {1, 0}, {0, -1}, {0, 1}};

/// A cell with the piece in it. A parcel fills its cell; a piece that is sewn on stays where it is.
struct LevelCell {
  FIELDS((bool, isThere), (bool, felt), (bool, parcel), (bool, sewn), (Tile, tile), (Trick, trick))

  // How the piece moves. A level that is opened again begins at rest

  int piece = 0;            ///< the number of this piece, wherever it goes
  engine::Vec2 away;        ///< from the cell, in cells: the way that it still has to go; y grows downwards
  float speed = 0;          ///< of its fall
  float glide = 0;          ///< seconds until it has changed places
  float wait = 0;           ///< seconds until it begins to leave
  float leaving = 0;        ///< seconds until it has left
  bool isBursting = false;  ///< it has begun to

  bool HasPiece() const { return tile != Tile::None || trick != Trick::None; }
  bool IsEmpty() const { return isThere && !parcel && !HasPiece(); }
  bool IsFixed() const { return parcel || sewn; }
  bool Leaves() const { return leaving > 0; }
  /// It can fall.
  bool IsLoose() const { return HasPiece() && !IsFixed() && !Leaves() && glide <= 0; }
  bool Rests() const { return away == engine::Vec2() && !Leaves(); }
  /// A finger can take it.
  bool CanMove() const { return HasPiece() && !IsFixed() && Rests(); }
  /// It takes the piece with all that moves it.
  void TakePieceOf(LevelCell& other) {
    std::swap(tile, other.tile);
    std::swap(trick, other.trick);
    std::swap(piece, other.piece);
    std::swap(away, other.away);
    std::swap(speed, other.speed);
  }
};

struct LevelGoal {
  FIELDS((Tile, what), (int, left))
};

/// A level that is being played.
struct LevelRecord {
  FIELDS((int, level), (LevelType, type), (int, width), (int, height), (std::vector<LevelCell>, cells),
         (std::vector<Tile>, kinds),                                        // that come from above
         (std::vector<LevelGoal>, goals), (int, moves), (int, extraMoves),  // that were given on top
         (int, luck),  // in so many of a hundred pieces it brings what is wanted; below 0, what is not
         (int, score), (std::optional<CandyBoosterType>, gift))

  /// False for one that was damaged where it was kept.
  bool IsWhole() const;
  bool Has(Square at) const { return at.x >= 0 && at.y >= 0 && at.x < width && at.y < height; }
  LevelCell& At(Square at) { return cells[at.x + at.y * width]; }
  const LevelCell& At(Square at) const { return cells[at.x + at.y * width]; }
  const LevelCell* Find(Square at) const { return Has(at) && At(at).isThere ? &At(at) : nullptr; }
  bool Wants(Tile what) const {
    return std::any_of(goals.begin(), goals.end(),
                       [=](const LevelGoal& goal) { return goal.what == what && goal.left > 0; });
  }
  /// What a played move brings on average: the fewer kinds, the longer the chains.
  int UsualScore() const {
    constexpr int kMostKinds = 6, kEach = 430;
    return kEach * std::max(kMostKinds + 1 - static_cast<int>(kinds.size()), 1);
  }
  /// For which a level that began with those moves gives so many stars.
  int ScoreFor(int stars, int fullMoves) const {
    constexpr int kPercent[] = {0, 50, 110, 160};
    return UsualScore() * fullMoves * kPercent[stars] / 100;
  }
  bool IsDone() const {
    return std::all_of(goals.begin(), goals.end(), [](const LevelGoal& goal) { return goal.left == 0; });
  }
};

}  // namespace game
