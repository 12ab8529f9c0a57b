#include <gmock/gmock.h>

#include "game/match/play/rules/LevelBoard.h"
#include "game/match/play/rules/LevelStart.h"
#include "game/match/play/rules/SwapIdeas.h"
#include "game/match/play/rules/TileMatches.h"

namespace game {
namespace {

using testing::IsEmpty, testing::Not;

// Creates a board from a drawing. The letters b, w, c, l, s and t are tiles, - is a hole, p a parcel, and | _ o * are
// special tiles left by long matches. A capital letter lies on felt.
LevelRecord Draw(const std::vector<std::string>& rows, std::vector<LevelGoal> goals = {{Tile::Thimble, 99}}) {
  LevelRecord level{.width = static_cast<int>(rows[0].size()),
                    .height = static_cast<int>(rows.size()),
                    .kinds = {Tile::Button, Tile::Bow, Tile::Cup, Tile::Lantern, Tile::Spool, Tile::Thimble},
                    .goals = std::move(goals),
                    .moves = 10};
  constexpr std::string_view kTiles = " bwclst", kTricks = " _|o*";
  for (const std::string& row : rows) {
    for (const char letter : row) {
      const size_t tile = kTiles.find(static_cast<char>(std::tolower(letter))), trick = kTricks.find(letter);
      level.cells.push_back({.isThere = letter != '-',
                             .felt = std::isupper(letter) != 0,
                             .parcel = letter == 'p',
                             .tile = static_cast<Tile>(tile == kTiles.npos ? 0 : tile),
                             .trick = static_cast<Trick>(trick == kTricks.npos ? 0 : trick)});
    }
  }
  return level;
}

void Settle(LevelBoard& board) {
  for (int i = 0; i < 2000 && (i == 0 || !board.IsAtRest()); ++i) board.Step(1 / 60.0f);
  ASSERT_TRUE(board.IsAtRest()) << "the board never comes to rest";
}

TEST(LevelBoardTest, LongMatchesLeaveTheRightSpecialTile) {
  const struct {
    std::vector<std::string> rows;
    Square from, to;
    Trick leaves;
  } cases[] = {
      {{"bbwb", "wcbc", "cwcw"}, {2, 0}, {2, 1}, Trick::Column},
      {{"wbc", "cbw", "bwc", "wbw"}, {0, 2}, {1, 2}, Trick::Row},
      {{"bbwbb", "wcbcw", "cwcwc"}, {2, 0}, {2, 1}, Trick::Colour},
      {{"bbwc", "wcbw", "cwbc", "wcbw"}, {2, 0}, {3, 0}, Trick::None},
      {{"bbwb", "wcbw", "cwbc"}, {2, 0}, {3, 0}, Trick::Round},
  };
  for (const auto& [rows, from, to, leaves] : cases) {
    LevelBoard board(Draw(rows), 1);
    Trick made = Trick::None;
    board.Happened.Add([&](const LevelEvent& event) {
      if (event.what == LevelEvent::Made && event.chain == 0 && made == Trick::None) made = event.trick;
    });
    const bool swapped = board.Swap(from, to);
    EXPECT_EQ(made, leaves) << rows[0] << (swapped ? "" : " was not even swapped");
  }
}

TEST(LevelBoardTest, InvalidMovesCostNothing) {
  LevelBoard board(Draw({"bwcb", "w-pw", "cwbc"}), 1);
  const Square nowhere[][2] = {
      {{0, 0}, {1, 0}}, {{0, 0}, {2, 0}}, {{1, 0}, {1, 1}}, {{2, 0}, {2, 1}}, {{0, 0}, {-1, 0}}};
  for (const auto& [from, to] : nowhere) EXPECT_FALSE(board.Swap(from, to));
  EXPECT_FALSE(board.Tap({0, 0}));
  EXPECT_FALSE(board.Use(CandyBoosterType::ColorBomb, {2, 1})) << "there is no tile whose colour could be used";
  EXPECT_FALSE(board.Use(CandyBoosterType::MagicWand, {})) << "there is no thimble on the board";
  EXPECT_EQ(board.Record().moves, 10);
  EXPECT_TRUE(board.IsAtRest());
}

TEST(LevelBoardTest, MatchesClearFeltAndOpenAdjacentParcels) {
  LevelBoard board(Draw({"wBWc", "bcBp", "cwcw"}, {{Tile::Felt, 3}, {Tile::Parcel, 1}}), 1);
  // The bow moves up, which puts three buttons in a row
  ASSERT_FALSE(board.Swap({0, 0}, {0, 1}));
  ASSERT_TRUE(board.Swap({1, 0}, {1, 1}));
  EXPECT_EQ(board.Record().goals[0].left, 2) << "only the felt under the match is removed";
  EXPECT_EQ(board.Record().goals[1].left, 0);
  EXPECT_EQ(board.Record().moves, 9);
  Settle(board);
}

TEST(LevelBoardTest, RestingTilesCanBeSwappedWhileOthersFall) {
  LevelBoard board(Draw({"bbwbwc", "wcbcwl", "cwcwlc", "lslsls", "wwcsst", "lcwltl"}, {{Tile::Bow, 50}}), 1);
  ASSERT_TRUE(board.Swap({2, 0}, {2, 1}));
  board.Step(1 / 60.0f);
  ASSERT_FALSE(board.IsAtRest());
  EXPECT_TRUE(board.Swap({2, 4}, {2, 5})) << "the lowest rows are at rest";
  Settle(board);
}

TEST(LevelBoardTest, SpecialTilesTriggerEachOther) {
  LevelBoard board(Draw({"bwcbw", "w_cw|", "cwbcb", "bcwbc"}, {{Tile::Bow, 50}}), 1);
  std::vector<Trick> played;
  board.Happened.Add([&](const LevelEvent& event) {
    if (event.what == LevelEvent::Burst && event.trick != Trick::None) played.push_back(event.trick);
  });
  ASSERT_TRUE(board.Tap({1, 1}));
  Settle(board);
  ASSERT_GE(played.size(), 2u);
  EXPECT_EQ(played[0], Trick::Row);
  EXPECT_EQ(played[1], Trick::Column);
}

TEST(LevelBoardTest, CombinedSpecialTilesClearMore) {
  const struct {
    const char* tricks;
    int go;
  } cases[] = {{"__", 13}, {"_|", 13}, {"|o", 33}, {"oo", 25}, {"**", 49}, {"*_", 13}, {"o*", 13}};
  for (const auto& [tricks, go] : cases) {
    std::vector<std::string> rows = {"bwclswc", "wclsbcl", "clsbwls", "lsbwcsb", "sbwclbw", "bwclswc", "wclsbcl"};
    rows[3].replace(2, 2, tricks);
    LevelBoard board(Draw(rows), 1);
    ASSERT_TRUE(board.Swap({2, 3}, {3, 3}));
    const auto& cells = board.Record().cells;
    EXPECT_EQ(std::count_if(cells.begin(), cells.end(), [](const auto& cell) { return cell.IsVanishing(); }), go)
        << tricks;
    Settle(board);
  }
}

TEST(LevelBoardTest, AddingMovesMakesAStuckBoardPlayable) {
  LevelRecord level = Draw({"bwcl", "clbw", "bwcl", "clbw"});
  level.moves = 0;
  ASSERT_THAT(FindSwaps(level), IsEmpty());
  LevelBoard board(std::move(level), 1);
  board.AddMoves(5);
  Settle(board);
  EXPECT_THAT(FindSwaps(board.Record()), Not(IsEmpty()));
}

// Whatever happens, no tile hangs in the air, no match is overlooked, and there is always a possible move. A level that
// was interrupted at any point continues with the same goals.
TEST(LevelBoardTest, RandomPlayAlwaysLeavesAValidBoard) {
  const DRMatchLevel row{.Id = 1,
                         .Moves = 60,
                         .Tiles = "button bow cup lantern spool",
                         .Goals = "felt, parcel, stitches, button 200",
                         .Board = "--.....--/........./.s.ppp.s./..fffff../..SfPfS../........./pp.....pp/........."};
  for (int seed = 0; seed < 40; ++seed) {
    engine::Random chance(seed);
    std::optional<LevelBoard> board(std::in_place, CreateLevel(row, seed), seed);
    while (board->Record().moves > 0) {
      const std::vector<SwapIdea> ideas = FindSwaps(board->Record());
      ASSERT_FALSE(ideas.empty()) << "no move is possible, seed " << seed;
      const SwapIdea& idea = ideas[chance.Range(0, static_cast<int>(ideas.size()))];
      ASSERT_TRUE(board->Swap(idea.from, idea.to));
      if (chance.Range(0, 4) == 0) {
        for (int steps = chance.Range(0, 40); steps > 0; --steps) board->Step(1 / 60.0f);
        const LevelRecord cut = board->Snapshot();
        std::vector<int> left;
        for (const LevelGoal& goal : cut.goals) left.push_back(goal.left);
        board.emplace(cut, seed + 1);
        EXPECT_EQ(std::count_if(cut.cells.begin(), cut.cells.end(), [](auto& cell) { return cell.parcel; }), left[1]);
        EXPECT_EQ(std::count_if(cut.cells.begin(), cut.cells.end(), [](auto& cell) { return cell.sewn; }), left[2]);
      }
      Settle(*board);
      EXPECT_THAT(FindMatches(TileGrid(board->Record())), IsEmpty());
      board->Step(1 / 60.0f);
      EXPECT_TRUE(board->IsAtRest()) << "the board was still moving, seed " << seed;
    }
  }
}

TEST(LevelBoardTest, DetectsDamagedSavedLevels) {
  void (*const damages[])(LevelRecord&) = {
      [](LevelRecord& level) { level.cells[0].tile = Tile{99}; },
      [](LevelRecord& level) { level.cells[0].trick = Trick{99}; },
      [](LevelRecord& level) { level.kinds = {Tile::Felt}; },
      [](LevelRecord& level) {
        level.goals = {{Tile{99}, 4}};
      },
      [](LevelRecord& level) { level.goals = {}; },
      [](LevelRecord& level) { level.moves = -1; },
      [](LevelRecord& level) { ++level.width; },
  };
  const LevelRecord whole = Draw({"bwcb", "w-pw", "c_bc"});
  EXPECT_TRUE(whole.IsValid());
  for (const auto& damage : damages) {
    LevelRecord level = whole;
    damage(level);
    EXPECT_FALSE(level.IsValid()) << &damage - damages;
  }
}

TEST(LevelBoardTest, ReportsErrorsInLevelDefinitions) {
  const DRMatchLevel good{.Id = 7, .Moves = 9, .Tiles = "button bow cup", .Goals = "bow 9", .Board = "..../..../...."};
  const auto complaint = [&](auto change) -> std::string {
    DRMatchLevel row = good;
    change(row);
    try {
      CreateLevel(row, 1);
    } catch (const std::invalid_argument& refused) {
      return refused.what();
    }
    return "";
  };
  EXPECT_EQ(complaint([](auto&) {}), "");
  EXPECT_EQ(complaint([](auto& row) { row.Moves = 0; }), "level 7: it has no moves");
  EXPECT_EQ(complaint([](auto& row) { row.Tiles = "button bow hat"; }), "level 7: there is no \"hat\"");
  EXPECT_EQ(complaint([](auto& row) { row.Goals = "felt"; }), "level 7: it has no felt");
  EXPECT_EQ(complaint([](auto& row) { row.Goals = "lantern 9"; }), "level 7: it has no lantern");
  EXPECT_EQ(complaint([](auto& row) { row.Board = "..../..."; }), "level 7: its rows have different lengths");
  EXPECT_EQ(complaint([](auto& row) { row.Board = "..x./...."; }), "level 7: the letter 'x' has no meaning");
  EXPECT_EQ(complaint([](auto& row) { row.Board = "../.."; }), "level 7: its board allows no move");
}

}  // namespace
}  // namespace game
