#pragma once

#include <chrono>
#include <string>

/// One line of the table: a figure, its unit, and what the house promises of it (0 = nothing).
struct Figure {
  std::string name;
  double value;
  std::string unit;
  double atMost = 0;
};

/// Files add what they measure: `const BenchGroup board("board", [] { Print({...}); });`
class BenchGroup {
 public:
  /// `First`: before the others fill the memory, for a started program is charged with what its parent holds.
  enum Turn { First, Any };
  BenchGroup(const char* name, void (*measure)(), Turn turn = Any);
};

void Print(const Figure& figure);

/// Milliseconds of the best of nine runs, for these machines are noisy.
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
