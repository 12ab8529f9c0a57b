#include "game/match/play/rules/TileMatches.h"

#include "engine/base/values/Contains.h"

namespace game {
namespace {

constexpr Square kAcross{1, 0}, kDown{0, 1};
constexpr int kRow = 3;

// Collects a match from one of its squares, by following all rows that cross each other.
class MatchBuilder {
 public:
  MatchBuilder(const TileGrid& grid, Square from) : grid_(grid) {
    match_.squares.push_back(from);
    match_.centre = from;
    for (size_t i = 0; i < match_.squares.size(); ++i) Cross(match_.squares[i]);
  }

  TileMatch Build(const std::vector<Square>& moved) {
    constexpr int kFour = 4, kFive = 5;
    match_.newTrick = longest_ >= kFive   ? Trick::Colour
                      : crosses_          ? Trick::Round
                      : longest_ == kFour ? (direction_ == kAcross ? Trick::Column : Trick::Row)
                                          : Trick::None;
    for (const Square one : moved) {
      if (engine::Contains(match_.squares, one)) match_.centre = one;
    }
    return std::move(match_);
  }

 private:
  void Cross(Square at) {
    const int across = grid_.RowLength(at, kAcross), down = grid_.RowLength(at, kDown);
    if (across >= kRow && down >= kRow) {
      crosses_ = true;
      match_.centre = at;
    }
    Add(at, kAcross, across);
    Add(at, kDown, down);
  }
  void Add(Square at, Square direction, int length) {
    if (length < kRow) return;
    if (length > longest_) {
      longest_ = length;
      direction_ = direction;
    }
    for (const Square step : {direction, Square() - direction}) {
      for (Square next = at + step; grid_.At(next) == grid_.At(at); next = next + step) {
        if (!engine::Contains(match_.squares, next)) match_.squares.push_back(next);
      }
    }
  }

  const TileGrid& grid_;
  TileMatch match_;
  int longest_ = 0;
  Square direction_;
  bool crosses_ = false;
};

}  // namespace

TileGrid::TileGrid(const LevelRecord& level) : width_(level.width), height_(level.height) {
  tiles_.reserve(level.cells.size());
  for (const LevelCell& cell : level.cells) {
    tiles_.push_back(cell.IsAtRest() && !cell.parcel && cell.trick == Trick::None ? cell.tile : Tile::None);
  }
}

int TileGrid::RowLength(Square at, Square direction) const {
  const Tile tile = At(at);
  if (tile == Tile::None) return 0;
  int length = 1;
  for (const Square step : {direction, Square() - direction}) {
    for (Square next = at + step; At(next) == tile; next = next + step) ++length;
  }
  return length;
}

bool TileGrid::MatchesAt(Square at) const {
  return RowLength(at, kAcross) >= kRow || RowLength(at, kDown) >= kRow;
}

bool TileGrid::RowBeginsAt(Square at) const {
  const Tile tile = At(at);
  const auto goesOn = [&](Square step) { return At(at + step) == tile && At(at + step + step) == tile; };
  return tile != Tile::None && (goesOn(kAcross) || goesOn(kDown));
}

std::vector<TileMatch> FindMatches(const TileGrid& grid, const std::vector<Square>& moved) {
  std::vector<TileMatch> matches;
  const auto isTaken = [&](Square at) {
    return std::any_of(matches.begin(), matches.end(),
                       [at](const auto& match) { return engine::Contains(match.squares, at); });
  };
  for (Square at; at.y < grid.Height(); ++at.y) {
    for (at.x = 0; at.x < grid.Width(); ++at.x) {
      if (grid.RowBeginsAt(at) && !isTaken(at)) matches.push_back(MatchBuilder(grid, at).Build(moved));
    }
  }
  return matches;
}

}  // namespace game
