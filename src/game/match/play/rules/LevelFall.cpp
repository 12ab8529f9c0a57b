#include <cmath>
#include <limits>

#include "game/match/play/rules/LevelBoard.h"
#include "game/match/play/rules/SwapIdeas.h"
#include "game/match/play/rules/TileMatches.h"

namespace game {

// Fills empty cells, from the lowest row up. A piece belongs to its new cell at once, and then moves there over time.
void LevelBoard::Drop() {
  for (auto at = squares_.rbegin(); at != squares_.rend(); ++at) {
    if (record_.At(*at).IsEmpty()) Fill(*at);
  }
}

void LevelBoard::Fill(Square at) {
  for (int y = at.y - 1; y >= 0; --y) {
    const LevelCell* above = record_.Find({at.x, y});
    if (!above || above->IsEmpty()) continue;
    if (above->CanFall()) return MovePiece(at, {at.x, y});
    return above->IsFixed() ? Slide(at) : void();
  }
  Spawn(at);
}

// Cells below a parcel or a sewn piece are filled from both sides.
void LevelBoard::Slide(Square at) {
  for (const int side : {-1, 1}) {
    const Square from{at.x + side, at.y - 1};
    const LevelCell* cell = record_.Find(from);
    if (cell && cell->CanFall() && cell->IsAtRest()) return MovePiece(at, from);
  }
}

void LevelBoard::MovePiece(Square to, Square from) {
  LevelCell& cell = record_.At(to);
  cell.SwapPiece(record_.At(from));
  const Square direction = from - to;
  cell.offset += {static_cast<float>(direction.x), static_cast<float>(direction.y)};
}

// Adds a piece above all others that are still falling into the column.
void LevelBoard::Spawn(Square at) {
  float highest = static_cast<float>(record_.height);
  for (int y = 0; y < record_.height; ++y) {
    const LevelCell* cell = record_.Find({at.x, y});
    if (cell) highest = std::min({highest, static_cast<float>(y), static_cast<float>(y) + cell->offset.y});
  }
  LevelCell& cell = record_.At(at);
  cell.tile = Draw();
  cell.piece = ++pieces_;
  cell.offset = {0, highest - 1 - static_cast<float>(at.y)};
  cell.speed = 0;
}

Tile LevelBoard::Draw() {
  const std::vector<Tile>& kinds = record_.kinds;
  const auto any = [&] { return kinds[random_.Range(0, static_cast<int>(kinds.size()))]; };
  constexpr int kPercent = 100, kTries = 4;
  Tile tile = any();
  if (record_.luck == 0 || random_.Range(0, kPercent) >= std::abs(record_.luck)) return tile;
  for (int i = 0; i < kTries && record_.Wants(tile) != (record_.luck > 0); ++i) tile = any();
  return tile;
}

bool LevelBoard::Move(float seconds) {
  bool landed = false;
  for (int x = 0; x < record_.width; ++x) {
    float below = std::numeric_limits<float>::max();
    for (int y = record_.height - 1; y >= 0; --y) {
      const Square at{x, y};
      if (record_.Find(at) && record_.At(at).HasPiece()) landed = Fall(at, seconds, below) || landed;
    }
  }
  return landed;
}

// `below` is the position of the piece underneath, and then that of this one.
bool LevelBoard::Fall(Square at, float seconds, float& below) {
  constexpr float kGravity = 46, kMaxSpeed = 16;
  LevelCell& cell = record_.At(at);
  const float goal = static_cast<float>(at.y), before = goal + cell.offset.y;
  const bool rested = cell.offset == engine::Vec2();
  if (cell.glide > 0) {
    const float left = std::max(cell.glide - seconds, 0.0f) / cell.glide;
    cell.glide *= left;
    cell.offset = cell.offset * (left * left);
  } else if (!rested && !cell.IsVanishing()) {
    cell.speed = std::min(cell.speed + kGravity * seconds, kMaxSpeed);
    const float now = std::min({before + cell.speed * seconds, std::max(before, below - 1), goal});
    cell.offset.y = now - goal;
    cell.offset.x = std::copysign(std::min(std::abs(cell.offset.x), std::abs(cell.offset.y)), cell.offset.x);
    if (now >= goal) cell.offset = {};
  }
  below = goal + cell.offset.y;
  if (rested || cell.offset != engine::Vec2()) return false;
  if (std::exchange(cell.speed, 0.0f) > 0) Happened({.what = LevelEvent::Landed, .at = at});
  return true;
}

void LevelBoard::ShuffleIfStuck() {
  constexpr int kTries = 100;
  if (!CanPlay() || !FindSwaps(record_).empty()) return;
  for (int i = 0; i < kTries && !Shuffle(i > kTries / 2); ++i) continue;
  Happened({.what = LevelEvent::Shuffled});
}

// Shuffles all tiles that can move, or replaces them if `bringsNew` is set. Returns false if the new board has a match
// already, or no possible move.
bool LevelBoard::Shuffle(bool bringsNew) {
  constexpr float kSeconds = 0.4f;
  Squares from, to;
  for (const Square at : squares_) {
    if (record_.At(at).CanMove() && record_.At(at).trick == Trick::None) from.push_back(at);
  }
  to = from;
  random_.Shuffle(to);
  const LevelRecord before = record_;
  for (size_t i = 0; i < from.size(); ++i) {
    LevelCell& cell = record_.At(to[i]);
    const LevelCell& old = before.At(from[i]);
    cell.tile = bringsNew ? Draw() : old.tile;
    cell.piece = old.piece;
  }
  if (!FindMatches(TileGrid(record_)).empty() || FindSwaps(record_).empty()) return false;
  for (size_t i = 0; i < from.size(); ++i) {
    const Square direction = from[i] - to[i];
    LevelCell& cell = record_.At(to[i]);
    cell.offset = {static_cast<float>(direction.x), static_cast<float>(direction.y)};
    if (direction != Square()) cell.glide = kSeconds;
  }
  return true;
}

}  // namespace game
