/*
 * Measures a million random moves on the board against a limit of ten seconds, then prints how
 * often each kind of move was made, in thousands.
 */
#include <chrono>

#include "bench/Bench.h"
#include "board/RandomPlay.h"

namespace game {
namespace {

const BenchGroup board("board", [] {
  constexpr int kMoves = 1'000'000;
  RandomPlay play(CONTENT_FOLDER, 1);
  const auto start = std::chrono::steady_clock::now();
  // An empty text means that all went well; otherwise it becomes part of the figure's name.
  const std::string wrong = play.Play(kMoves);
  const std::chrono::duration<double> time = std::chrono::steady_clock::now() - start;
  Print({wrong.empty() ? "a million moves on the board, all counted" : "WRONG " + wrong, time.count(), "s", 10});
  // The order has to match RandomPlay::Move, because the index is cast to it.
  constexpr const char* kNames[] = {"made",    "merged", "moved",      "collected", "sold",  "taken back", "stored",
                                    "fetched", "given",  "served",     "floated",   "freed", "burst",      "cut",
                                    "woken",   "loaded", "given back", "chosen",    "used",  "refused"};
  for (size_t i = 0; i < std::size(kNames); ++i) {
    Print({std::string("  of them ") + kNames[i], play.Count(static_cast<RandomPlay::Move>(i)) / 1000.0, "k"});
  }
});

}  // namespace
}  // namespace game
