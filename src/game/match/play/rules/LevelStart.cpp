#include "game/match/play/rules/LevelStart.h"

#include <iterator>
#include <sstream>
#include <stdexcept>
#include <string_view>

#include "engine/base/run/Random.h"
#include "engine/base/values/Contains.h"
#include "game/match/play/rules/SwapIdeas.h"

namespace game {
namespace {

// In the order of Tile.
constexpr struct {
  std::string_view name;
  const char* picture;
} kTiles[] = {
    {"", ""},
    {"button", "tile-button"},
    {"bow", "tile-bow"},
    {"cup", "tile-cup"},
    {"lantern", "tile-lantern"},
    {"spool", "tile-spool"},
    {"thimble", "tile-thimble"},
    {"felt", "cell-felt"},
    {"parcel", "parcel"},
    {"stitches", "stitches"},
};

constexpr struct {
  char letter;
  LevelCell cell;
} kLetters[] = {
    {'-', {}},
    {'.', {.isThere = true}},
    {'f', {.isThere = true, .felt = true}},
    {'p', {.isThere = true, .parcel = true}},
    {'P', {.isThere = true, .felt = true, .parcel = true}},
    {'s', {.isThere = true, .sewn = true}},
    {'S', {.isThere = true, .felt = true, .sewn = true}},
};

constexpr std::pair<std::string_view, CandyBoosterType> kGifts[] = {
    {"needle", CandyBoosterType::Lollipop}, {"upright needle", CandyBoosterType::Switch},
    {"wool", CandyBoosterType::Bomb},       {"palette", CandyBoosterType::ColorBomb},
    {"moves", CandyBoosterType::Step5},
};

[[noreturn]] void Refuse(const DRMatchLevel& row, const std::string& what) {
  throw std::invalid_argument("level " + std::to_string(row.Id) + ": " + what);
}

Tile TileOf(const DRMatchLevel& row, std::string_view name) {
  for (size_t i = 1; i < std::size(kTiles); ++i) {
    if (kTiles[i].name == name) return static_cast<Tile>(i);
  }
  Refuse(row, "there is no \"" + std::string(name) + "\"");
}

LevelCell CellOf(const DRMatchLevel& row, char letter) {
  for (const auto& known : kLetters) {
    if (known.letter == letter) return known.cell;
  }
  Refuse(row, std::string("the letter '") + letter + "' has no meaning");
}

void ReadBoard(const DRMatchLevel& row, LevelRecord& level) {
  constexpr int kMaxSide = 9;
  std::istringstream lines(row.Board);
  for (std::string line; std::getline(lines, line, '/'); ++level.height) {
    if (level.height == 0) level.width = static_cast<int>(line.size());
    if (static_cast<int>(line.size()) != level.width) Refuse(row, "its rows have different lengths");
    for (const char letter : line) level.cells.push_back(CellOf(row, letter));
  }
  if (level.cells.empty()) Refuse(row, "it has no board");
  if (level.width > kMaxSide || level.height > kMaxSide) Refuse(row, "it has more than nine rows or columns");
}

std::optional<CandyBoosterType> GiftOf(const DRMatchLevel& row) {
  if (row.Gift.empty()) return std::nullopt;
  for (const auto& [name, gift] : kGifts) {
    if (name == row.Gift) return gift;
  }
  Refuse(row, "there is no gift \"" + row.Gift + "\"");
}

int CountOnBoard(const LevelRecord& level, Tile what) {
  return static_cast<int>(std::count_if(level.cells.begin(), level.cells.end(), [what](const LevelCell& cell) {
    return what == Tile::Felt ? cell.felt : what == Tile::Parcel ? cell.parcel : what == Tile::Stitches && cell.sewn;
  }));
}

void ReadGoals(const DRMatchLevel& row, LevelRecord& level) {
  std::istringstream goals(row.Goals);
  for (std::string goal; std::getline(goals, goal, ',');) {
    std::istringstream words(goal);
    std::string name;
    int count = 0;
    words >> name >> count;
    const Tile what = TileOf(row, name);
    level.goals.push_back({what, count > 0 ? count : CountOnBoard(level, what)});
    const bool isInLevel = engine::Contains(level.kinds, what);
    if (what < Tile::Felt ? count < 1 || !isInLevel : level.goals.back().left == 0) Refuse(row, "it has no " + name);
  }
  if (level.goals.empty()) Refuse(row, "it has no goal");
}

bool CompletesRow(const LevelRecord& level, Square at, Tile tile) {
  const auto isAlike = [&](Square before) { return level.Has(before) && level.At(before).tile == tile; };
  return (isAlike(at - Square{1, 0}) && isAlike(at - Square{2, 0})) ||
         (isAlike(at - Square{0, 1}) && isAlike(at - Square{0, 2}));
}

void LayTiles(LevelRecord& level, engine::Random& random) {
  const auto any = [&] { return level.kinds[random.Range(0, static_cast<int>(level.kinds.size()))]; };
  for (Square at; at.y < level.height; ++at.y) {
    for (at.x = 0; at.x < level.width; ++at.x) {
      LevelCell& cell = level.At(at);
      cell.tile = Tile::None;
      if (!cell.isThere || cell.parcel) continue;
      do cell.tile = any();
      while (CompletesRow(level, at, cell.tile));
    }
  }
}

template <class List, class F>
bool HasOnly(const List& list, F&& isKnown) {
  return !list.empty() && std::all_of(list.begin(), list.end(), isKnown);
}

}  // namespace

bool LevelRecord::IsValid() const {
  const auto matches = [](Tile tile) { return tile > Tile::None && tile < Tile::Felt; };
  const auto isCell = [&](const LevelCell& cell) {
    return (cell.tile == Tile::None || matches(cell.tile)) && cell.trick >= Trick::None && cell.trick <= Trick::Colour;
  };
  const auto isGoal = [](const LevelGoal& goal) {
    return goal.what > Tile::None && goal.what <= Tile::Stitches && goal.left >= 0;
  };
  return moves >= 0 && width > 0 && height > 0 && cells.size() == static_cast<size_t>(width) * height &&
         HasOnly(cells, isCell) && HasOnly(kinds, matches) && HasOnly(goals, isGoal);
}

const char* PictureOf(Tile tile) {
  return kTiles[static_cast<int>(tile)].picture;
}

std::string NameOf(Tile tile) {
  return std::string(kTiles[static_cast<int>(tile)].name);
}

LevelRecord CreateLevel(const DRMatchLevel& row, uint64_t seed) {
  constexpr size_t kMin = 3;
  constexpr int kTries = 100;
  LevelRecord level;
  level.moves = row.Moves;
  if (level.moves < 1) Refuse(row, "it has no moves");
  std::istringstream names(row.Tiles);
  for (std::string name; names >> name;) level.kinds.push_back(TileOf(row, name));
  if (level.kinds.size() < kMin) Refuse(row, "it needs at least three kinds of tiles");
  ReadBoard(row, level);
  ReadGoals(row, level);
  level.gift = GiftOf(row);
  engine::Random random(seed);
  for (int i = 0; i < kTries; ++i) {
    LayTiles(level, random);
    if (!FindSwaps(level).empty()) return level;
  }
  Refuse(row, "its board allows no move");
}

}  // namespace game
