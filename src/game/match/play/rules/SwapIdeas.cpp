#include "game/match/play/rules/SwapIdeas.h"

#include "game/match/play/rules/TileMatches.h"

namespace game {
namespace {

constexpr int kWantedWorth = 4, kTrickWorth[] = {0, 8, 8, 10, 16};

int WorthOfTile(const LevelRecord& level, Tile tile) {
  return level.Wants(tile) ? kWantedWorth : 1;
}

// Returns the worth of what lies on a square besides its tile.
int WorthOfGround(const LevelRecord& level, const LevelCell& cell) {
  return (cell.felt ? WorthOfTile(level, Tile::Felt) : 0) + (cell.sewn ? WorthOfTile(level, Tile::Stitches) : 0);
}

int WorthOf(const LevelRecord& level, const TileGrid& grid, const TileMatch& match) {
  int worth = kTrickWorth[static_cast<int>(match.newTrick)];
  for (const Square at : match.squares) {
    worth += WorthOfTile(level, grid.At(at)) + WorthOfGround(level, level.At(at));
    for (const Square side : kBeside) {
      const LevelCell* beside = level.Find(at + side);
      if (beside && beside->parcel) worth += WorthOfTile(level, Tile::Parcel);
    }
  }
  return worth;
}

}  // namespace

std::vector<SwapIdea> FindSwaps(const LevelRecord& level) {
  std::vector<SwapIdea> ideas;
  TileGrid grid(level);
  const auto consider = [&](Square from, Square to) {
    const LevelCell *one = level.Find(from), *other = level.Find(to);
    if (!one || !other || !one->CanMove() || !other->CanMove()) return;
    SwapIdea idea{from, to};
    if (one->trick != Trick::None || other->trick != Trick::None) {
      idea.worth = kTrickWorth[static_cast<int>(one->trick)] + kTrickWorth[static_cast<int>(other->trick)];
      return ideas.push_back(idea);
    }
    grid.Swap(from, to);
    if (grid.MatchesAt(from) || grid.MatchesAt(to)) {
      for (const TileMatch& match : FindMatches(grid, {from, to})) idea.worth += WorthOf(level, grid, match);
      ideas.push_back(idea);
    }
    grid.Swap(from, to);
  };
  for (Square at; at.y < level.height; ++at.y) {
    for (at.x = 0; at.x < level.width; ++at.x) {
      consider(at, at + Square{1, 0});
      consider(at, at + Square{0, 1});
    }
  }
  return ideas;
}

}  // namespace game
