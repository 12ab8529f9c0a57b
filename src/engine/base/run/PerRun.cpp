#include "engine/base/run/PerRun.h"

#include <vector>

namespace engine {
namespace {

struct Ending {
  void (*end)(void*);
  void* what;
};

std::vector<Ending>& Endings() {
  static std::vector<Ending> endings;
  return endings;
}

}  // namespace

void AtRunEnd(void (*end)(void*), void* what) {
  Endings().push_back({end, what});
}

void EndRun() {
  while (!Endings().empty()) {
    const Ending last = Endings().back();
    Endings().pop_back();
    last.end(last.what);
  }
}

}  // namespace engine
