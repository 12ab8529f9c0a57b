#pragma once

#include <cstddef>
#include <cstdint>
#include <random>
#include <utility>

#include "engine/base/run/PerRun.h"

namespace engine {

/// The game's only source of random numbers. The same seed gives the same game.
class Random : public Singleton<Random> {
 public:
  Random() : engine_(std::random_device{}()) {}
  explicit Random(uint64_t seed) : engine_(seed) {}
  void Seed(uint64_t seed) { engine_.seed(seed); }

  /// Returns a number from `low` to `high` - 1, or `low` if there is none between them.
  int Range(int low, int high) {
    return high <= low
               ? low
               : static_cast<int>(low + static_cast<int64_t>(Below(static_cast<uint64_t>(int64_t{high} - low))));
  }
  /// Returns a number from `low` to `high`, both included.
  float Range(float low, float high) { return low + (high - low) * GetFloat(); }
  /// Returns a number from 0 to 1, both included.
  float GetFloat() { return static_cast<float>(static_cast<double>(engine_() >> 11) / ((uint64_t{1} << 53) - 1)); }
  /// Returns a number from 0 up to, but not including, 1.
  double GetDouble() { return static_cast<double>(engine_() >> 11) * 0x1p-53; }

  template <class List>
  void Shuffle(List& list) {
    for (size_t left = list.size(); left > 1; --left) std::swap(list[left - 1], list[Below(left)]);
  }
  /// Returns a shuffled copy.
  template <class List>
  List Shuffled(List list) {
    Shuffle(list);
    return list;
  }

 private:
  __extension__ using Wide = unsigned __int128;
  uint64_t Below(uint64_t end) { return static_cast<uint64_t>((static_cast<Wide>(engine_()) * end) >> 64); }

  std::mt19937_64 engine_;
};

}  // namespace engine
