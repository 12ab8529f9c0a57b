// A player who earns, spends and saves in every step, for kill.py.
//   save-every-step play FOLDER     plays on forever
//   save-every-step state FOLDER    prints what is saved

#include <algorithm>
#include <cstdio>
#include <cstring>

#include "engine/base/run/Clock.h"
#include "engine/base/text/Format.h"
#include "engine/store/Preferences.h"
#include "engine/store/Settings.h"

namespace engine {
namespace {

// Enough for a commit to take longer than a step, so that most kills hit one.
constexpr int kShelves = 500;

struct State {
  FIELDS((int, moment), (int, earned), (int, spent), (int, coins), (int, oldestShelf), (int, newestShelf))
};

std::string Shelf(int number) {
  return Format("shelf {0:000}", number);
}

State Load() {
  const Settings& settings = Settings::Instance();
  const Preferences& preferences = Preferences::Instance();
  State state{.moment = settings.GetInt("moment"),
              .earned = settings.GetInt("earned"),
              .spent = preferences.GetInt("spent"),
              .coins = preferences.GetInt("coins"),
              .oldestShelf = settings.GetInt("moment")};
  for (int i = 0; i < kShelves; ++i) {
    const int filled = settings.GetInt(Shelf(i));
    state.oldestShelf = std::min(state.oldestShelf, filled);
    state.newestShelf = std::max(state.newestShelf, filled);
  }
  return state;
}

void PlayStep(State& state) {
  Settings& settings = Settings::Instance();
  settings.SetInt("moment", ++state.moment);
  settings.SetInt("earned", state.earned += 3);
  for (int i = 0; i < kShelves; ++i) settings.SetInt(Shelf(i), state.moment);
  settings.Save();
  Preferences::Instance().SetInt("spent", state.spent += 2);
  Preferences::Instance().SetInt("coins", state.coins += 1);
  Clock::Instance().BeginStep(Clock::kHeadlessStep, Clock::kHeadlessStep);
  Store::Instance().EndStep();
}

}  // namespace
}  // namespace engine

int main(int count, char** words) {
  if (count != 3) return 2;
  engine::Store::Instance().Open(std::string(words[2]) + "/game.sqlite");
  engine::State state = engine::Load();
  while (std::strcmp(words[1], "play") == 0) engine::PlayStep(state);
  std::puts(engine::ToJson(state).c_str());
  engine::EndRun();
}
