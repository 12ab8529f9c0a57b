#include <sys/resource.h>
#include <sys/wait.h>

#include <cstdlib>
#include <fstream>

#include "bench/Bench.h"
#include "support/TempFolder.h"

namespace {

const BenchGroup start("start", [] {
  const TempFolder folder;
  const std::string script = (folder.Path() / "start.play").string();
  std::ofstream(script) << "steps 1\npicture " << (folder.Path() / "first.png").string() << "\nquit\n";
  const std::string command = std::string(PROGRAM) +
                              " --headless --size 750x1624 --content " CONTENT_FOLDER " --data " +
                              (folder.Path() / "data").string() + " --play " + script + " 2>/dev/null";
  int status = 0;
  const double best = BestOfNine([&] { status |= std::system(command.c_str()); });
  if (status != 0) {
    Print({"THE GAME DID NOT START", static_cast<double>(status), ""});
    return;
  }
  rusage children{};
  getrusage(RUSAGE_CHILDREN, &children);
  Print({"from the start of the program to the first screen", best, "ms", 1000});
  Print({"memory of that, the graphics driver's included", static_cast<double>(children.ru_maxrss) / 1024, "MB", 300});
});

}  // namespace
