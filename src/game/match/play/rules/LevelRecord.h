#pragma once

#include <algorithm>
#include <optional>
#include <vector>

#include "engine/base/values/Fields.h"
#include "engine/base/values/Geometry.h"
#include "game/match/MatchKinds.h"

namespace game {

/// Everything that a level can ask for. The first six are tiles, which can be matched.
enum class Tile { None, Button, Bow, Cup, Lantern, Spool, Thimble, Felt, Parcel, Stitches };

/// Special pieces, by what they clear when they burst.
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

  // The movement of the piece. It isn't saved, so a level that is opened again begins at rest

  int piece = 0;            ///< identifies the piece wherever it goes
  engine::Vec2 offset;      ///< offset of the piece from its cell, in cells; y grows downwards
  float speed = 0;          ///< falling speed
  float glide = 0;          ///< seconds until a swap is finished
  float wait = 0;           ///< seconds until it begins to burst
  float vanishing = 0;      ///< seconds until it is gone
  bool isBursting = false;  ///< whether it has begun to burst

  bool HasPiece() const { return tile != Tile::None || trick != Trick::None; }
  bool IsEmpty() const { return isThere && !parcel && !HasPiece(); }
  bool IsFixed() const { return parcel || sewn; }
  bool IsVanishing() const { return vanishing > 0; }
  /// Returns whether the piece can fall.
  bool CanFall() const { return HasPiece() && !IsFixed() && !IsVanishing() && glide <= 0; }
  bool IsAtRest() const { return offset == engine::Vec2() && !IsVanishing(); }
  /// Returns whether the player can move the piece.
  bool CanMove() const { return HasPiece() && !IsFixed() && IsAtRest(); }
  /// Exchanges pieces with another cell, including their movement.
  void SwapPiece(LevelCell& other) {
    std::swap(tile, other.tile);
    std::swap(trick, other.trick);
    std::swap(piece, other.piece);
    std::swap(offset, other.offset);
    std::swap(speed, other.speed);
  }
};

struct LevelGoal {
  FIELDS((Tile, what), (int, left))
};

/// A level that is being played.
struct LevelRecord {
  FIELDS((int, level), (LevelType, type), (int, width), (int, height), (std::vector<LevelCell>, cells),
         (std::vector<Tile>, kinds),                                        // kinds of tiles that come from above
         (std::vector<LevelGoal>, goals), (int, moves), (int, extraMoves),  // moves that were added later
         (int, luck),  // percentage of new pieces that are chosen to help, or not to help if it is negative
         (int, score), (std::optional<CandyBoosterType>, gift))

  /// Returns false if the record was damaged where it was saved.
  bool IsValid() const;
  bool Has(Square at) const { return at.x >= 0 && at.y >= 0 && at.x < width && at.y < height; }
  LevelCell& At(Square at) { return cells[at.x + at.y * width]; }
  const LevelCell& At(Square at) const { return cells[at.x + at.y * width]; }
  const LevelCell* Find(Square at) const { return Has(at) && At(at).isThere ? &At(at) : nullptr; }
  bool Wants(Tile what) const {
    return std::any_of(goals.begin(), goals.end(),
                       [=](const LevelGoal& goal) { return goal.what == what && goal.left > 0; });
  }
  /// Returns the average score of a move. The fewer kinds of tiles there are, the longer the chains.
  int AverageMoveScore() const {
    constexpr int kMaxKinds = 6, kScorePerKind = 430;
    return kScorePerKind * std::max(kMaxKinds + 1 - static_cast<int>(kinds.size()), 1);
  }
  /// Returns the score for that number of stars, in a level that began with `fullMoves` moves.
  int ScoreFor(int stars, int fullMoves) const {
    constexpr int kPercent[] = {0, 50, 110, 160};
    return AverageMoveScore() * fullMoves * kPercent[stars] / 100;
  }
  bool IsDone() const {
    return std::all_of(goals.begin(), goals.end(), [](const LevelGoal& goal) { return goal.left == 0; });
  }
};

}  // namespace game
