// Plays the game at random, for monkey.py.
//   monkey ACTIONS --data FOLDER [OPTION...]     accepts all options of the game
// Prints what went wrong. FOLDER/monkey.play contains everything that it did.

#include <algorithm>
#include <fstream>
#include <iostream>
#include <iterator>
#include <optional>
#include <set>

#include "bench/monkey/Monkey.h"
#include "bench/monkey/Rules.h"
#include "bench/monkey/TapReport.h"
#include "engine/app/App.h"
#include "game/Start.h"

namespace game {
namespace {

// Returns the number of actions until the game ended by itself or got stuck.
int Play(engine::App& app, Rules& rules, int actions, std::ofstream& recording, TapReport& report) {
  Monkey monkey(app, recording, report);
  std::set<std::string> reported;
  for (int i = 0; i < actions; ++i) {
    try {
      monkey.Act();
    } catch (const engine::PlayError& no) {
      if (app.Ended()) return i;
      std::cout << "the simulated player can't go on: " << no.what() << std::endl;
      return actions;
    }
    std::vector<std::string> found = rules.Broken();
    std::ranges::move(report.Faults(), std::back_inserter(found));
    for (const std::string& broken : found) {
      if (!reported.insert(broken).second) continue;
      recording << "## " << broken << "\n";
      std::cout << i << " " << broken << std::endl;
    }
    if (rules.IsLocked()) return actions;
  }
  return actions;
}

}  // namespace
}  // namespace game

int main(int count, char** words) {
  if (count < 2) return 2;
  int actions = std::atoi(words[1]);
  engine::Options options = engine::Options::Parse({words + 2, words + count});
  options.headless = true;
  options.content = CONTENT_FOLDER;
  std::ofstream recording(options.data / "monkey.play");
  game::TapReport report;
  while (actions > 0) {
    std::optional<game::Rules> rules;  // declared first, because it listens until the run is over
    engine::App app(options);
    rules.emplace(app);
    report.Follow(app);
    game::Start(app);
    actions -= 1 + game::Play(app, *rules, actions, recording, report);
    if (!app.Failure().empty()) std::cout << "the game gave up: " << app.Failure() << std::endl;
    if (!app.WillRestart()) break;
  }
  std::cout << report.Summary() << std::endl;
}
