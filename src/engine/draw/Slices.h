#pragma once

#include <algorithm>
#include <array>
#include <span>

namespace engine {

/// A section of a picture along one axis (`in`) and the section of the box that shows it (`at`), measured from the left
/// or the top.
struct Strip {
  float in0, in1, at0, at1;

  bool Empty() const { return in1 <= in0 || at1 <= at0; }
  Strip Within(float low, float high) const {
    const float from = std::clamp(low, in0, in1), to = std::clamp(high, in0, in1);
    const float k = in1 > in0 ? (at1 - at0) / (in1 - in0) : 0;
    return {from, to, at0 + (from - in0) * k, at0 + (to - in0) * k};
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
  float From() const { return count_ == 0 ? 0 : strips_[0].at0; }
  float To() const { return count_ == 0 ? 0 : strips_[count_ - 1].at1; }

 private:
  void Add(const Strip& strip, float low, float high) {
    if (const Strip held = strip.Within(low, high); !held.Empty()) strips_[count_++] = held;
  }

  std::array<Strip, 3> strips_;
  size_t count_ = 0;
};

}  // namespace engine
