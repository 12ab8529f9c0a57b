#include "game/match/play/rules/LevelBoard.h"

#include <cstdlib>
#include <utility>

#include "game/match/play/rules/TileMatches.h"

namespace game {

LevelBoard::LevelBoard(LevelRecord record, uint64_t seed) : record_(std::move(record)), random_(seed) {
  for (Square at; at.y < record_.height; ++at.y) {
    for (at.x = 0; at.x < record_.width; ++at.x) {
      record_.At(at).piece = ++pieces_;
      if (record_.At(at).isThere) squares_.push_back(at);
    }
  }
}

LevelRecord LevelBoard::Snapshot() const {
  constexpr float kStepSeconds = 0.05f;
  LevelBoard later(record_, 0);
  later.chain_ = chain_;
  while (!later.IsAtRest()) later.Step(kStepSeconds);
  return later.record_;
}

bool LevelBoard::IsAtRest() const {
  return std::all_of(record_.cells.begin(), record_.cells.end(),
                     [](const LevelCell& cell) { return cell.IsAtRest() && cell.glide <= 0; });
}

// ---- what the player does

bool LevelBoard::Swap(Square from, Square to) {
  const Square direction = to - from;
  const LevelCell *one = record_.Find(from), *other = record_.Find(to);
  if (!CanPlay() || std::abs(direction.x) + std::abs(direction.y) != 1) return false;
  if (!one || !other || !one->CanMove() || !other->CanMove()) return false;
  if (one->trick != Trick::None || other->trick != Trick::None) {
    Exchange(from, to);
    SpendMove();
    if (one->trick != Trick::None && other->trick != Trick::None) {
      Combine(from, to);
      return true;
    }
    const auto [trick, tile] = one->trick != Trick::None ? std::pair(from, to) : std::pair(to, from);
    record_.At(trick).tile = record_.At(tile).tile;  // a palette takes the colour that it was swapped with
    Hit(trick, kGlide);
    return true;
  }
  TileGrid grid(record_);
  grid.Swap(from, to);
  if (!grid.MatchesAt(from) && !grid.MatchesAt(to)) return false;
  Exchange(from, to);
  SpendMove();
  for (const TileMatch& match : FindMatches(grid, {from, to})) Clear(match, kGlide);
  return true;
}

void LevelBoard::Exchange(Square from, Square to) {
  LevelCell &one = record_.At(from), &other = record_.At(to);
  one.SwapPiece(other);
  const Square direction = to - from;
  const engine::Vec2 distance{static_cast<float>(direction.x), static_cast<float>(direction.y)};
  one.offset = distance;
  other.offset = -distance;
  one.glide = other.glide = kGlide;
}

void LevelBoard::SpendMove() {
  --record_.moves;
  chain_ = 0;
}

bool LevelBoard::Tap(Square at) {
  const LevelCell* cell = record_.Find(at);
  if (!CanPlay() || !cell || !cell->CanMove() || cell->trick == Trick::None) return false;
  SpendMove();
  Hit(at, 0);
  return true;
}

bool LevelBoard::Use(CandyBoosterType booster, Square at) {
  constexpr std::pair<CandyBoosterType, Trick> kTricks[] = {
      {CandyBoosterType::Lollipop, Trick::Row},
      {CandyBoosterType::Switch, Trick::Column},
      {CandyBoosterType::Bomb, Trick::Round},
      {CandyBoosterType::ColorBomb, Trick::Colour},
  };
  if (IsWon()) return false;
  if (booster == CandyBoosterType::MagicWand) return RemoveForGoal();
  const LevelCell* cell = record_.Find(at);
  if (!cell || cell->IsEmpty() || !cell->IsAtRest()) return false;
  for (const auto& [used, trick] : kTricks) {
    if (used != booster || (trick == Trick::Colour && cell->tile == Tile::None)) continue;
    chain_ = 0;
    Happened({.what = LevelEvent::Used, .at = at, .trick = trick});
    ApplyTrick(trick, at, cell->tile);
    return true;
  }
  return false;
}

bool LevelBoard::ReplaceTile(Trick trick, int chain) {
  Squares free;
  for (const Square at : squares_) {
    if (record_.At(at).CanMove() && record_.At(at).trick == Trick::None) free.push_back(at);
  }
  if (free.empty()) return false;
  const Square at = free[random_.Range(0, static_cast<int>(free.size()))];
  record_.At(at).tile = Tile::None;
  record_.At(at).trick = trick;
  Happened({.what = LevelEvent::Made, .at = at, .trick = trick, .chain = chain});
  return true;
}

void LevelBoard::Place(Trick trick) {
  ReplaceTile(trick);
}

void LevelBoard::AddMoves(int count) {
  record_.moves += count;
  record_.extraMoves += count;
  if (IsAtRest()) ShuffleIfStuck();  // it wasn't checked while no move was left
}

// ---- after the win

bool LevelBoard::TurnMoveIntoTrick() {
  if (record_.moves == 0) return false;
  if (!ReplaceTile(random_.Range(0, 2) == 0 ? Trick::Row : Trick::Column, ++chain_)) return false;
  ScoreMoves(1);
  return true;
}

void LevelBoard::ScoreMoves(int count) {
  constexpr int kBonusFactor = 3;
  const auto own = [this] { return std::max(record_.moves - record_.extraMoves, 0); };
  const int before = own();
  record_.moves -= count;
  record_.score += kBonusFactor * record_.AverageMoveScore() * (before - own());
}

void LevelBoard::SetOffTricks() {
  constexpr float kDelayOfEach = 0.09f;
  ScoreMoves(record_.moves);
  chain_ = 0;
  float delay = 0;
  for (const Square at : squares_) {
    if (record_.At(at).trick != Trick::None) Hit(at, delay += kDelayOfEach);
  }
}

// ---- time

void LevelBoard::Step(float seconds) {
  Vanish(seconds);
  Drop();
  if (!Move(seconds)) return;
  for (const TileMatch& match : FindMatches(TileGrid(record_))) Clear(match, 0);
  Drop();  // pieces that have landed may slide on
  if (IsAtRest()) ShuffleIfStuck();
}

}  // namespace game
