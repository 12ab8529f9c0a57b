#pragma once

#include <chrono>
#include <string>

/// One line of the results: a value, its unit, and the limit we promise to keep (0 for none).
struct Figure {
  std::string name;
  double value;
  std::string unit;
  double atMost = 0;
};

/// Each file registers its measurements: `const BenchGroup board("board", [] { Print({...}); });`
class BenchGroup {
 public:
  /// `First` runs before other groups fill the memory, because a new process is charged with what its parent holds.
  enum Turn { First, Any };
  BenchGroup(const char* name, void (*measure)(), Turn turn = Any);
};

void Print(const Figure& figure);

/// Returns the milliseconds of the fastest of nine runs, because the machines are noisy.
template <class F>
double BestOfNine(F&& run) {
  using Clock = std::chrono::steady_clock;
  double best = 1e9;
  for (int i = 0; i < 9; ++i) {
    const Clock::time_point start = Clock::now();
    run();
    best = std::min(best, std::chrono::duration<double, std::milli>(Clock::now() - start).count());
  }
  return best;
}
