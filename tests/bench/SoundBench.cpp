/*
 * Times the opening of one music file, best of nine.
 */
#include <algorithm>
#include <memory>

#include "bench/Bench.h"
#include "engine/sound/SoundClip.h"

namespace {

const BenchGroup music("music", [] {
  double best = 1e9;
  for (int i = 0; i < 9; ++i) {
    // Lives outside the timed lambda, so destroying the clip isn't counted.
    std::unique_ptr<engine::SoundClip> clip;
    const auto begin = [&] { clip = std::make_unique<engine::SoundClip>(CONTENT_FOLDER "/sounds/1002.ogg", false); };
    best = std::min(best, MillisecondsOf(begin));
  }
  Print({"the longest music begins", best, "ms", 2});
});

}  // namespace
