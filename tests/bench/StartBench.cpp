#include <sys/resource.h>
#include <sys/wait.h>

#include <cstdlib>
#include <fstream>

#include "bench/Bench.h"
#include "support/TempFolder.h"

namespace {

/// Milliseconds that the program takes to do that; 0, and a line in the table, when it can't.
double TimeOf(const std::string& steps) {
  const TempFolder folder;
  const std::string script = (folder.Path() / "start.play").string(), data = (folder.Path() / "data").string();
  std::ofstream(script) << steps << "\npicture " << (folder.Path() / "last.png").string() << "\nquit\n";
  const std::string command = "rm -rf " + data + "; " + PROGRAM +
                              " --headless --size 750x1624 --content " CONTENT_FOLDER " --data " + data + " --play " +
                              script + " 2>/dev/null";
  int status = 0;
  const double best = BestOfNine([&] { status |= std::system(command.c_str()); });
  if (status == 0) return best;
  Print({"THE GAME DID NOT START", static_cast<double>(status), ""});
  return 0;
}

/// Past the story to the counter. What waits for the player or for the clock takes no time here.
std::string WayToTheCounter() {
  std::string steps;
  for (const char* button :
       {"PlayButton", "skipButton", "YesBtn", "skipButton", "skipButton", "skipButton", "ThreeMatchBtn"}) {
    steps += std::string("await ") + button + "\ntap " + button + "\nwait 1\n";
  }
  return steps + "await Cell0_0";
}

const BenchGroup start("start", [] {
  Print({"from the start of the program to the first screen", TimeOf("steps 2"), "ms", 600});
  rusage children{};
  getrusage(RUSAGE_CHILDREN, &children);
  Print({"memory of that, the graphics driver's included", static_cast<double>(children.ru_maxrss) / 1024, "MB", 220});
  Print({"from the start of the program to the counter, without the waits", TimeOf(WayToTheCounter()), "ms", 2000});
});

}  // namespace
