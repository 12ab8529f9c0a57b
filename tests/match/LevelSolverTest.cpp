#include <gtest/gtest.h>

#include <fstream>
#include <future>
#include <iomanip>
#include <numeric>

#include "engine/base/files/Files.h"
#include "framework/data/DataTable.h"
#include "game/data/rows/MatchRows.h"
#include "game/match/play/rules/LevelBoard.h"
#include "game/match/play/rules/LevelStart.h"
#include "game/match/play/rules/SwapIdeas.h"
#include "support/Folders.h"

namespace game {
namespace {

void Settle(LevelBoard& board) {
  constexpr float kLongStep = 0.05f;
  do board.Step(kLongStep);
  while (!board.IsAtRest());
}

// ---- the players

using Ideas = std::vector<SwapIdea>;

// Luck takes any swap.
SwapIdea Any(const LevelBoard&, Ideas ideas, engine::Random& random) {
  return ideas[random.Range(0, static_cast<int>(ideas.size()))];
}

int LeftToFind(const LevelRecord& level) {
  return std::accumulate(level.goals.begin(), level.goals.end(), 0,
                         [](int sum, const LevelGoal& goal) { return sum + goal.left; });
}

// A beginner notices a few rows of three and takes the one that clears the most. They don't think of what a longer row
// would leave, and to them a special tile is only as good as a row.
SwapIdea MostAtOnce(const LevelBoard& board, Ideas ideas, engine::Random& random) {
  constexpr size_t kSees = 4;
  constexpr int kRow = 3;
  const LevelRecord& level = board.Record();
  const auto finds = [&](const SwapIdea& idea) {
    if (level.At(idea.from).trick != Trick::None || level.At(idea.to).trick != Trick::None) return kRow;
    LevelBoard later(level, 0);
    later.Swap(idea.from, idea.to);
    return LeftToFind(level) - LeftToFind(later.Record());
  };
  random.Shuffle(ideas);
  ideas.resize(std::min(ideas.size(), kSees));
  return *std::max_element(ideas.begin(), ideas.end(), [&](auto& a, auto& b) { return finds(a) < finds(b); });
}

// A good player takes the best visible swap.
SwapIdea BestInSight(const LevelBoard&, Ideas ideas, engine::Random& random) {
  random.Shuffle(ideas);
  return *std::max_element(ideas.begin(), ideas.end(), [](auto& a, auto& b) { return a.worth < b.worth; });
}

// Rates what is still to be cleared, less whatever will help with that. Lower is better.
float Trouble(const LevelRecord& level) {
  constexpr float kTile = 2, kItem = 6, kTricks[] = {0, 1.5f, 1.5f, 3, 4.5f};
  float trouble = 0;
  for (const LevelGoal& goal : level.goals) {
    trouble += static_cast<float>(goal.left) * (goal.what < Tile::Felt ? kTile : kItem);
  }
  for (const LevelCell& cell : level.cells) trouble -= kTricks[static_cast<int>(cell.trick)];
  return trouble;
}

// A master thinks through the best four swaps until the board settles, with several guesses at what falls from above.
SwapIdea BestInTheEnd(const LevelBoard& board, Ideas ideas, engine::Random& random) {
  constexpr size_t kThinksOf = 4;
  std::stable_sort(ideas.begin(), ideas.end(), [](auto& a, auto& b) { return a.worth > b.worth; });
  ideas.resize(std::min(ideas.size(), kThinksOf));
  const int guesses[] = {random.Range(0, 1 << 30), random.Range(0, 1 << 30), random.Range(0, 1 << 30)};
  std::vector<float> troubles;
  for (const SwapIdea& idea : ideas) {
    float& trouble = troubles.emplace_back();
    for (const int guess : guesses) {
      LevelBoard later(board.Record(), guess);
      later.Swap(idea.from, idea.to);
      Settle(later);
      trouble += Trouble(later.Record());
    }
  }
  return ideas[std::min_element(troubles.begin(), troubles.end()) - troubles.begin()];
}

enum Player { kLuck, kBeginner, kGood, kMaster };

constexpr struct {
  SwapIdea (*choose)(const LevelBoard&, Ideas, engine::Random&);
  int games;
} kPlayers[] = {{Any, 40}, {MostAtOnce, 120}, {BestInSight, 120}, {BestInTheEnd, 30}};

// ---- the results

struct Game {
  int moves = 0;  // number of moves needed
  int stars = 0;
};

// Plays a level. Spare moves show how many would have been enough.
Game Play(const DRMatchLevel& row, int spare, int seed, decltype(kPlayers[0].choose) choose) {
  LevelBoard board(CreateLevel(row, seed), seed);
  board.AddMoves(spare);
  engine::Random random(seed + 1);
  for (Settle(board); !board.IsWon() && !board.IsLost(); Settle(board)) {
    const SwapIdea idea = choose(board, FindSwaps(board.Record()), random);
    board.Swap(idea.from, idea.to);
  }
  Game game{.moves = row.Moves + spare + board.IsLost() - board.Record().moves, .stars = 1};
  board.SetOffTricks();
  const LevelRecord& end = board.Record();
  while (game.stars < 3 && end.score >= end.ScoreFor(game.stars + 1, row.Moves)) ++game.stars;
  return game;
}

struct Shares {
  int level = 0, moves = 0;
  int wins[std::size(kPlayers)] = {};     // out of a hundred
  float stars[std::size(kPlayers)] = {};  // on average, for those who won
  int fair = 0;                           // with this many moves, a good player wins four times out of five
};

Shares PlayOften(const DRMatchLevel& row) {
  Shares shares{row.Id, row.Moves};
  for (size_t who = 0; who < std::size(kPlayers); ++who) {
    const auto& [choose, games] = kPlayers[who];
    std::vector<int> needed;
    int wins = 0, stars = 0;
    for (int seed = 0; seed < games; ++seed) {
      const Game game = Play(row, who == kGood ? row.Moves : 0, seed, choose);
      needed.push_back(game.moves);
      if (game.moves > row.Moves) continue;
      ++wins;
      stars += game.stars;
    }
    shares.wins[who] = 100 * wins / games;
    shares.stars[who] = static_cast<float>(stars) / static_cast<float>(std::max(wins, 1));
    std::sort(needed.begin(), needed.end());
    if (who == kGood) shares.fair = needed[games * 4 / 5 - 1];
  }
  return shares;
}

// Writes a table for level designers, which `./test match` shows.
void WriteTable(const std::vector<Shares>& levels) {
  std::ofstream table(BuildFolder() / "levels.txt");
  table << "Levels won out of a hundred, and stars, by kind of player:\n"
           "                luck       beginner      good        master      a good player wins\n"
           "level moves   won stars   won stars   won stars   won stars     80 of 100 with\n"
        << std::fixed << std::setprecision(1);
  for (const Shares& level : levels) {
    table << std::setw(5) << level.level << std::setw(6) << level.moves << "  ";
    for (size_t who = 0; who < std::size(kPlayers); ++who) {
      table << std::setw(4) << level.wins[who] << std::setw(6) << level.stars[who] << "  ";
    }
    table << "   " << level.fair << " moves\n";
  }
}

// Returns the average over the levels that count.
template <class F, class G>
double Average(const std::vector<Shares>& levels, F&& counts, G&& value) {
  double sum = 0, count = 0;
  for (const Shares& level : levels) {
    if (!counts(level.level)) continue;
    sum += value(level);
    ++count;
  }
  return sum / count;
}

TEST(LevelSolverTest, EveryLevelCanBeWonAndNotByLuckAlone) {
  constexpr int kMinWins = 55, kBeginnersWins = 33, kMinLead = 10, kUsualLead = 30, kMasterWins = 75, kFirstSteps = 5,
                kTests = 5;
  framework::DataTable<DRMatchLevel> table("MatchLevel");
  table.ReadBinary(*engine::Folder(GameContent()).Read("DataTables/MatchLevel.bytes"));
  ASSERT_FALSE(table.All().empty());
  std::vector<std::future<Shares>> playing;
  for (const DRMatchLevel* row : table.All()) {
    playing.push_back(std::async(std::launch::async, [row] { return PlayOften(*row); }));
  }
  std::vector<Shares> levels;
  for (auto& level : playing) levels.push_back(level.get());
  WriteTable(levels);

  for (const Shares& level : levels) {
    const auto [luck, beginner, good, master] = level.wins;
    EXPECT_GE(beginner, kBeginnersWins) << "beginners win too rarely in level " << level.level;
    EXPECT_GE(good, kMinWins) << "level " << level.level;
    EXPECT_GE(good, luck + kMinLead) << "level " << level.level;
    EXPECT_GE(master, kMasterWins) << "level " << level.level;
  }
  const auto any = [](int) { return true; };
  const auto isTest = [](int level) { return level > kFirstSteps && level % kTests == 0; };
  const auto isUsual = [](int level) { return level > kFirstSteps && level % kTests != 0; };
  const auto goodWins = [](const Shares& level) { return level.wins[kGood]; };
  const auto stars = [](int who) { return [who](const Shares& level) { return level.stars[who]; }; };
  EXPECT_GE(Average(levels, any, [](const Shares& level) { return level.wins[kGood] - level.wins[kLuck]; }),
            kUsualLead);
  EXPECT_NEAR(Average(levels, isUsual, goodWins), 82, 5) << "a good player should win four times out of five";
  EXPECT_NEAR(Average(levels, isTest, goodWins), 70, 5) << "every fifth level should be harder";
  EXPECT_LT(Average(levels, any, stars(kLuck)) + 0.3, Average(levels, any, stars(kGood)))
      << "better players should get more stars";
  EXPECT_LT(Average(levels, any, stars(kGood)) + 0.1, Average(levels, any, stars(kMaster)))
      << "better players should get more stars";
}

}  // namespace
}  // namespace game
