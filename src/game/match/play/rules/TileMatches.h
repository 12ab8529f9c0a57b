#pragma once

#include <vector>

#include "game/match/play/rules/LevelRecord.h"

namespace game {

/// The tiles that are at rest. Only they can match.
class TileGrid {
 public:
  explicit TileGrid(const LevelRecord& level);

  Tile At(Square at) const { return Has(at) ? tiles_[at.x + at.y * width_] : Tile::None; }
  void Swap(Square a, Square b) { std::swap(tiles_[a.x + a.y * width_], tiles_[b.x + b.y * width_]); }
  int Width() const { return width_; }
  int Height() const { return height_; }

  /// Returns the length of the row of equal tiles that goes through this square in that direction.
  int RowLength(Square at, Square direction) const;
  /// Returns whether a row of three or more goes through this square.
  bool MatchesAt(Square at) const;
  /// Returns whether a row of three begins at this square, to the right or down.
  bool RowBeginsAt(Square at) const;

 private:
  bool Has(Square at) const { return at.x >= 0 && at.y >= 0 && at.x < width_ && at.y < height_; }

  int width_, height_;
  std::vector<Tile> tiles_;
};

/// Tiles that match. If there are more than three, they leave a trick behind at `centre`.
struct TileMatch {
  std::vector<Square> squares;
  Square centre;
  Trick newTrick = Trick::None;
};

/// Returns all matches. If a match includes one of the `moved` squares, that one is its centre.
std::vector<TileMatch> FindMatches(const TileGrid& grid, const std::vector<Square>& moved = {});

}  // namespace game
