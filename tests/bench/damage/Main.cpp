#include <cstdio>
#include <cstdlib>

#include "data/Damage.h"
#include "engine/app/App.h"
#include "store/DamagedSaves.h"
#include "support/TestOptions.h"

// damage [VARIANTS [SEED]]: returns 1 if a damaged file was neither refused nor complete, or a saved game was lost.
int main(int count, char** words) {
  constexpr int kFilesForEachGame = 100;  // saved games are many times larger
  const int variants = count > 1 ? std::atoi(words[1]) : 200'000, games = variants / kFilesForEachGame;
  const uint64_t seed = count > 2 ? std::strtoull(words[2], nullptr, 10) : 1;
  engine::App app(TestOptions());
  const game::DamageReport report = game::ReadDamagedFiles(CONTENT_FOLDER, variants, seed);
  std::printf("%d damaged files: %d refused, %d whole\n", variants, report.refused, report.good);
  for (const std::string& wrong : report.wrong) std::printf("WRONG: %s\n", wrong.c_str());

  const std::vector<std::string> lost = engine::LostSaves(games, seed);
  std::printf("%d damaged saved games: %zu not repaired\n", games, lost.size());
  for (const std::string& one : lost) std::printf("LOST: %s\n", one.c_str());
  return report.wrong.empty() && lost.empty() ? 0 : 1;
}
