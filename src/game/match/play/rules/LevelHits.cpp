#include <array>
#include <cstdlib>

#include "game/match/play/rules/LevelBoard.h"
#include "game/match/play/rules/TileMatches.h"

namespace game {
namespace {

constexpr int kPoints = 20;

}  // namespace

void LevelBoard::Clear(const TileMatch& match, float delay) {
  const int count = static_cast<int>(match.squares.size());
  Score(kPoints * count * ++chain_);
  Happened({.what = LevelEvent::Matched,
            .at = match.centre,
            .tile = record_.At(match.centre).tile,
            .count = count,
            .chain = chain_,
            .delay = delay});
  for (const Square at : match.squares) {
    Hit(at, delay);
    for (const Square side : kBeside) {
      const LevelCell* beside = record_.Find(at + side);
      if (beside && beside->parcel) Hit(at + side, delay);
    }
  }
  LevelCell& centre = record_.At(match.centre);
  if (match.newTrick == Trick::None || !centre.IsVanishing()) return;
  centre.vanishing = centre.wait = 0;
  centre.tile = Tile::None;
  centre.trick = match.newTrick;
  Happened({.what = LevelEvent::Made, .at = match.centre, .trick = match.newTrick, .delay = delay});
}

void LevelBoard::Hit(Square at, float delay) {
  if (!record_.Find(at)) return;
  LevelCell& cell = record_.At(at);
  if (std::exchange(cell.parcel, false)) return OnRemoved(Tile::Parcel, at, delay);
  if (std::exchange(cell.felt, false)) OnRemoved(Tile::Felt, at, delay);
  if (!cell.HasPiece() || cell.IsVanishing()) return;
  if (std::exchange(cell.sewn, false)) return OnRemoved(Tile::Stitches, at, delay);
  cell.vanishing = kVanish;
  cell.wait = delay;
  cell.isBursting = false;
  if (cell.trick == Trick::None) OnRemoved(cell.tile, at, delay);
}

void LevelBoard::OnRemoved(Tile what, Square at, float delay) {
  Score(kPoints);
  for (LevelGoal& goal : record_.goals) {
    if (goal.what != what || goal.left == 0) continue;
    --goal.left;
    Happened({.what = LevelEvent::Counted, .at = at, .tile = what, .delay = delay});
  }
  if (what >= Tile::Felt) Happened({.what = LevelEvent::Found, .at = at, .tile = what, .delay = delay});
}

void LevelBoard::Vanish(float seconds) {
  for (const Square at : squares_) {
    LevelCell& cell = record_.At(at);
    if (!cell.IsVanishing()) continue;
    if (cell.isBursting) {
      if ((cell.vanishing -= seconds) <= 0) cell = {.isThere = true, .felt = cell.felt};
    } else if ((cell.wait -= seconds) <= 0) {
      cell.isBursting = true;
      Happened({.what = LevelEvent::Burst, .at = at, .tile = cell.tile, .trick = cell.trick});
      if (cell.trick != Trick::None) ApplyTrick(cell.trick, at, cell.tile);
    }
  }
}

void LevelBoard::ApplyTrick(Trick trick, Square from, Tile tile) {
  const Tile wanted = tile == Tile::None ? MostFrequent() : tile;
  for (const Square at : squares_) {
    const int across = std::abs(at.x - from.x), down = std::abs(at.y - from.y);
    const LevelCell& cell = record_.At(at);
    const bool isReached = trick == Trick::Row      ? down == 0
                           : trick == Trick::Column ? across == 0
                           : trick == Trick::Round  ? across <= 1 && down <= 1
                                                    : cell.trick == Trick::None && cell.tile == wanted;
    if (isReached) Hit(at, kRipple * static_cast<float>(across + down));
  }
}

void LevelBoard::Combine(Square one, Square other) {
  const Trick first = record_.At(one).trick, second = record_.At(other).trick;
  const Trick less = std::min(first, second), more = std::max(first, second);
  const bool spreads = more == Trick::Colour && less != Trick::Colour;
  if (spreads) record_.At(first == Trick::Colour ? one : other).tile = Spread(less);
  for (const Square at : squares_) {
    const int across = std::abs(at.x - other.x), down = std::abs(at.y - other.y);
    const int near = std::min(across, down), far = std::max(across, down);
    const bool isReached = spreads                 ? at == one || at == other
                           : less == Trick::Colour ? true
                           : less == Trick::Round  ? far <= 2
                           : more == Trick::Round  ? near <= 1
                                                   : near == 0;
    if (isReached) Hit(at, kGlide + kRipple * static_cast<float>(across + down));
  }
}

Tile LevelBoard::Spread(Trick trick) {
  constexpr float kFirstDelay = 0.5f, kDelayOfEach = 0.06f;
  const Tile tile = MostFrequent();
  float delay = kFirstDelay;
  for (const Square at : squares_) {
    LevelCell& cell = record_.At(at);
    if (cell.tile != tile || cell.trick != Trick::None || !cell.CanMove()) continue;
    OnRemoved(tile, at, 0);
    cell.tile = Tile::None;
    cell.trick = trick == Trick::Round ? trick : random_.Range(0, 2) == 0 ? Trick::Row : Trick::Column;
    Happened({.what = LevelEvent::Made, .at = at, .trick = cell.trick});
    Hit(at, delay += kDelayOfEach);
  }
  return tile;
}

Tile LevelBoard::MostFrequent() const {
  std::array<int, static_cast<size_t>(Tile::Felt)> counts{};
  for (const LevelCell& cell : record_.cells) ++counts[static_cast<size_t>(cell.tile)];
  counts[static_cast<size_t>(Tile::None)] = 0;
  return static_cast<Tile>(std::max_element(counts.begin(), counts.end()) - counts.begin());
}

bool LevelBoard::RemoveForGoal() {
  const auto goal =
      std::find_if(record_.goals.begin(), record_.goals.end(), [](const auto& one) { return one.left > 0; });
  const Tile what = goal->what;
  const int wanted = goal->left;
  int found = 0;
  for (const Square at : squares_) {
    const LevelCell& cell = record_.At(at);
    const bool has = what == Tile::Felt       ? cell.felt
                     : what == Tile::Parcel   ? cell.parcel
                     : what == Tile::Stitches ? cell.sewn
                                              : cell.tile == what && cell.trick == Trick::None && !cell.IsVanishing();
    if (!has || found == wanted) continue;
    ++found;
    Hit(at, kRipple * static_cast<float>(at.x + at.y));
  }
  return found > 0;
}

}  // namespace game
