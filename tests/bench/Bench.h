#pragma once

#include <algorithm>
#include <chrono>
#include <ctime>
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

/// Returns the CPU time of this thread, for what happens only once and can't be measured nine times.
inline double ThreadMilliseconds() {
  timespec now{};
  clock_gettime(CLOCK_THREAD_CPUTIME_ID, &now);
  return static_cast<double>(now.tv_sec) * 1e3 + static_cast<double>(now.tv_nsec) / 1e6;
}

/// Returns the milliseconds that one run takes.
template <class F>
double MillisecondsOf(F&& run) {
  using Clock = std::chrono::steady_clock;
  const Clock::time_point start = Clock::now();
  run();
  return std::chrono::duration<double, std::milli>(Clock::now() - start).count();
}

/// Returns the milliseconds of the fastest of nine runs, because the machines are noisy.
template <class F>
double BestOfNine(F&& run) {
  double best = MillisecondsOf(run);
  for (int i = 1; i < 9; ++i) best = std::min(best, MillisecondsOf(run));
  return best;
}
