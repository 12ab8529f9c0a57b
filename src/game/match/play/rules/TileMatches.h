#pragma once

#include <vector>

#include "game/match/play/rules/LevelRecord.h"

namespace game {

/// The tiles that lie still: only they match.
class TileGrid {
 public:
  explicit TileGrid(const LevelRecord& level);

  Tile At(Square at) const { return Has(at) ? tiles_[at.x + at.y * width_] : Tile::None; }
  void Swap(Square a, Square b) { std::swap(tiles_[a.x + a.y * width_], tiles_[b.x + b.y * width_]); }
  int Width() const { return width_; }
  int Height() const { return height_; }

  /// From there in that direction and back, the square itself included: so many are alike.
  int RunThrough(Square at, Square direction) const;
  /// Three in a row go through that square.
  bool MatchesAt(Square at) const;
  /// Three in a row begin there, to the right or down.
  bool RowBeginsAt(Square at) const;

 private:
  bool Has(Square at) const { return at.x >= 0 && at.y >= 0 && at.x < width_ && at.y < height_; }

  int width_, height_;
  std::vector<Tile> tiles_;
};

/// Tiles that go together. More than three leave something behind at their heart.
struct TileMatch {
  std::vector<Square> squares;
  Square heart;
  Trick leaves = Trick::None;
};

/// All that match now. What a finger has moved becomes the heart.
std::vector<TileMatch> FindMatches(const TileGrid& grid, const std::vector<Square>& moved = {});

}  // namespace game
