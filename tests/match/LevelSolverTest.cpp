#include <gtest/gtest.h>

#include "engine/base/files/Files.h"
#include "framework/data/DataTable.h"
#include "game/data/rows/MatchRows.h"
#include "game/match/play/rules/LevelBoard.h"
#include "game/match/play/rules/LevelStart.h"
#include "game/match/play/rules/SwapIdeas.h"
#include "support/Folders.h"

namespace game {
namespace {

/// Plays the level to its end: the best swap that can be seen, or any.
bool Wins(const DRMatchLevel& row, int seed, bool thinks) {
  constexpr float kLongStep = 0.05f;
  LevelBoard board(BeginLevel(row, seed), seed);
  engine::Random chance(seed + 1);
  while (true) {
    do board.Step(kLongStep);
    while (!board.Rests());
    if (board.IsWon() || board.IsLost()) return board.IsWon();
    const std::vector<SwapIdea> ideas = FindSwaps(board.Record());
    const SwapIdea* chosen = &ideas[chance.Range(0, static_cast<int>(ideas.size()))];
    for (const SwapIdea& idea : ideas) {
      if (thinks && idea.worth > chosen->worth) chosen = &idea;
    }
    board.Swap(chosen->from, chosen->to);
  }
}

TEST(LevelSolverTest, EveryLevelCanBeWonAndNotByLuckAlone) {
  constexpr int kGames = 100, kLeastWins = 55, kLeastLead = 10, kUsualLead = 30;
  int lead = 0;
  framework::DataTable<DRMatchLevel> table("MatchLevel");
  table.ReadBinary(*engine::Folder(GameContent()).Read("DataTables/MatchLevel.bytes"));
  const auto& levels = table.All();
  ASSERT_EQ(levels.size(), 30u);
  for (const DRMatchLevel* level : levels) {
    int thoughtful = 0, careless = 0;
    for (int seed = 0; seed < kGames; ++seed) {
      thoughtful += Wins(*level, seed, true);
      careless += Wins(*level, seed, false);
    }
    EXPECT_GE(thoughtful, kLeastWins) << "level " << level->Id;
    EXPECT_GE(thoughtful, careless + kLeastLead) << "level " << level->Id;
    lead += thoughtful - careless;
  }
  EXPECT_GE(lead / static_cast<int>(levels.size()), kUsualLead);
}

}  // namespace
}  // namespace game
