#pragma once

#include <algorithm>
#include <array>
#include <span>

namespace engine {

/// A section of a picture along one axis (the source) and the section of the box that shows it (the target), measured
/// from the left or the top.
struct Strip {
  float sourceFrom, sourceTo, targetFrom, targetTo;

  bool Empty() const { return sourceTo <= sourceFrom || targetTo <= targetFrom; }
  Strip Within(float low, float high) const {
    const float from = std::clamp(low, sourceFrom, sourceTo), to = std::clamp(high, sourceFrom, sourceTo);
    const float k = sourceTo > sourceFrom ? (targetTo - targetFrom) / (sourceTo - sourceFrom) : 0;
    return {from, to, targetFrom + (from - sourceFrom) * k, targetFrom + (to - sourceFrom) * k};
  }
};

/// Stretches a picture over `length` along one axis: as a whole, or in three strips, the outer two of which keep their
/// size unless the box is smaller than both. The picture's files cover it from `low` to `high`.
class Slices {
 public:
  Slices(float size, float first, float last, float low, float high, float length) {
    if (first + last == 0) {
      strips_[count_++] = {low, high, low * length / size, high * length / size};
      return;
    }
    const float k = std::min(1.0f, length / (first + last));
    Add({0, first, 0, first * k}, low, high);
    Add({first, size - last, first * k, length - last * k}, low, high);
    Add({size - last, size, length - last * k, length}, low, high);
  }
  std::span<const Strip> Each() const { return {strips_.data(), count_}; }
  float From() const { return count_ == 0 ? 0 : strips_[0].targetFrom; }
  float To() const { return count_ == 0 ? 0 : strips_[count_ - 1].targetTo; }

 private:
  void Add(const Strip& strip, float low, float high) {
    if (const Strip held = strip.Within(low, high); !held.Empty()) strips_[count_++] = held;
  }

  std::array<Strip, 3> strips_;
  size_t count_ = 0;
};

}  // namespace engine
