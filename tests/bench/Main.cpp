#include <algorithm>
#include <cstdint>
#include <cstdio>
#include <string_view>
#include <vector>

#include "bench/Bench.h"

namespace {

struct Group {
  std::string_view name;
  void (*measure)();
};

std::vector<Group>& Groups() {
  static std::vector<Group> groups;
  return groups;
}

// The same work on every machine, to show how fast this one is at the moment.
double ReferenceLoop() {
  return BestOfNine([] {
    uint64_t state = 1;
    for (int i = 0; i < 10'000'000; ++i) state ^= state << 13, state ^= state >> 7, state ^= state << 17;
    asm volatile("" : : "r"(state));
  });
}

}  // namespace

BenchGroup::BenchGroup(const char* name, void (*measure)(), Turn turn) {
  Groups().insert(turn == First ? Groups().begin() : Groups().end(), {name, measure});
}

void Print(const Figure& figure) {
  std::printf("%-58s %10.3f %-6s", figure.name.c_str(), figure.value, figure.unit.c_str());
  if (figure.atMost > 0) std::printf("  at most %g%s", figure.atMost, figure.value > figure.atMost ? "  <-- MORE" : "");
  std::printf("\n");
  std::fflush(stdout);
}

// Runs all groups, or only those named on the command line.
int main(int count, char** words) {
  const std::vector<std::string_view> wanted(words + 1, words + count);
  Print({"reference loop, before", ReferenceLoop(), "ms"});
  for (const Group& group : Groups()) {
    if (wanted.empty() || std::find(wanted.begin(), wanted.end(), group.name) != wanted.end()) group.measure();
  }
  Print({"reference loop, after", ReferenceLoop(), "ms"});
}
