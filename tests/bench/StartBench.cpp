#include <sys/resource.h>
#include <sys/wait.h>

#include <algorithm>
#include <chrono>
#include <cstdlib>
#include <fstream>

#include "bench/AtHome.h"
#include "bench/Bench.h"
#include "engine/base/run/Clock.h"
#include "engine/base/run/Log.h"
#include "support/TempFolder.h"

namespace {

// Has the program play these steps while `watch` measures it. Prints a line if the program fails.
template <class F>
double Play(const std::string& steps, const std::string& options, F&& watch) {
  const TempFolder folder;
  const std::string script = (folder.Path() / "start.play").string(), data = (folder.Path() / "data").string();
  std::ofstream(script) << steps << "\npicture " << (folder.Path() / "last.png").string() << "\nquit\n";
  const std::string command = "rm -rf " + data + "; " + PROGRAM +
                              " --headless --size 750x1624 --content " CONTENT_FOLDER " --data " + data + " --play " +
                              script + options + " 2>/dev/null";
  int status = 0;
  const double seen = watch([&] { status |= std::system(command.c_str()); });
  if (status == 0) return seen;
  Print({"THE GAME DID NOT START", static_cast<double>(status), ""});
  return 0;
}

// Returns milliseconds.
double TimeOf(const std::string& steps) {
  return Play(steps, "", [](const auto& run) { return BestOfNine(run); });
}

// Returns the peak memory, in MB, of all programs started so far.
double MostMemory() {
  rusage children{};
  getrusage(RUSAGE_CHILDREN, &children);
  return static_cast<double>(children.ru_maxrss) / 1024;
}

std::string WalkThroughTheGallery() {
  constexpr int kPages = 33;
  std::string steps;
  for (int i = 1; i < kPages; ++i) steps += "tap Next\nwait 0.3\npicture /dev/null\n";
  return steps;
}

// Returns the steps through the story and the first task to the counter, as the guides show them. Waiting for the
// player or the clock takes no time here.
std::string WayToTheCounter() {
  const char *const task = "tap 100,729", *const pay = "tap 228,408", *const answer = "tap 187,420";
  std::string steps;
  for (const char* button : {"PlayButton", "skipButton", "YesBtn"}) {
    steps += std::string("await ") + button + "\ntap " + button + "\nwait 1\n";
  }
  steps += "await TaskBtn\nwait 4\n";
  for (const char* step : {task, pay, "await TaskSkinCell", "tap TaskSkinCell", "tap IapNormalConfirmBtn", answer}) {
    steps += std::string(step) + "\nwait 5\n";
  }
  return steps + "tap ThreeMatchBtn\nawait Cell0_0";
}

bool CanReach(engine::Hands& hands, const char* button) {
  try {
    hands.Await(button, 0);
    return true;
  } catch (const engine::PlayError&) {
    return false;
  }
}

// Returns the milliseconds from the start of the program until `button` can be tapped, best of nine. Each step takes
// as long as its work, but at least as long as one frame of a display.
double WaitFor(const char* button, const std::filesystem::path& data) {
  using Seconds = std::chrono::duration<double>;
  constexpr int kRuns = 9;
  constexpr double kPatience = 20;
  double best = 1e9;
  for (int i = 0; i < kRuns; ++i) {
    const TempFolder copy;
    std::filesystem::copy(data, copy, std::filesystem::copy_options::recursive);
    double waited = 0, shortest = 0;
    const auto take = [&](const auto& work) {
      const auto began = std::chrono::steady_clock::now();
      work();
      waited += std::max(Seconds(std::chrono::steady_clock::now() - began).count(), shortest);
    };
    std::optional<engine::App> app;
    take([&] { game::Start(app.emplace(game::AtHome::Saved(copy))); });
    engine::Log::Instance().SetFilter(engine::Log::Filter::ErrorsOnly);
    engine::Hands hands(*app);
    shortest = engine::Clock::kHeadlessStep;
    while (waited < kPatience && !CanReach(hands, button)) take([&] { hands.Step(); });
    best = std::min(best, waited * 1000);
  }
  return best;
}

void MeasureStart() {
  Print({"from the start of the program to the first screen", TimeOf("steps 2"), "ms", 600});
  Print({"memory of that, the graphics driver's included", MostMemory(), "MB", 180});
  Print({"the most on a walk through all screens",
         Play(WalkThroughTheGallery(), " --form gallery",
              [](const auto& run) {
                run();
                return MostMemory();
              }),
         "MB", 200});
  Print({"from the start of the program to the counter, without the waits", TimeOf(WayToTheCounter()), "ms", 2000});

  const TempFolder player;
  Print({"a new player can tap PLAY after", WaitFor("PlayButton", player), "ms", 1500});
  game::AtHome(player.Path()).app.Quit();
  Print({"whoever comes back is at home after", WaitFor("ThreeMatchBtn", player), "ms", 1500});
}

const BenchGroup start("start", MeasureStart, BenchGroup::First);

}  // namespace
