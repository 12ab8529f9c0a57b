#include <cstdint>
#include <cstdio>
#include <vector>

#include "bench/Bench.h"

namespace {

std::vector<void (*)()>& Groups() {
  static std::vector<void (*)()> groups;
  return groups;
}

/// The same work on every machine: how fast is this one just now?
double ReferenceLoop() {
  return BestOfNine([] {
    uint64_t state = 1;
    for (int i = 0; i < 10'000'000; ++i) state ^= state << 13, state ^= state >> 7, state ^= state << 17;
    asm volatile("" : : "r"(state));
  });
}

}  // namespace

BenchGroup::BenchGroup(void (*measure)()) {
  Groups().push_back(measure);
}

void Print(const Figure& figure) {
  std::printf("%-58s %10.3f %-6s", figure.name.c_str(), figure.value, figure.unit.c_str());
  if (figure.atMost > 0) std::printf("  at most %g%s", figure.atMost, figure.value > figure.atMost ? "  <-- MORE" : "");
  std::printf("\n");
  std::fflush(stdout);
}

int main() {
  Print({"reference loop, before", ReferenceLoop(), "ms"});
  for (void (*measure)() : Groups()) measure();
  Print({"reference loop, after", ReferenceLoop(), "ms"});
}
