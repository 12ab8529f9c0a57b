#pragma once

#include <array>
#include <cstddef>
#include <span>

#include "engine/base/values/Colour.h"
#include "engine/base/values/Geometry.h"

namespace engine {

/// A corner as it reaches the screen: position in pixels, position in the texture, and colour multiplied by alpha.
struct Vertex {
  Vec2 position, uv;
  Colour light;
};
Vertex Mix(const Vertex& from, const Vertex& to, float part);

/// A convex shape that can be cut. It allocates no memory. Corners beyond `kMax` are dropped.
class Polygon {
 public:
  static constexpr size_t kMax = 96;

  Polygon() = default;
  explicit Polygon(std::span<const Vertex> corners) {
    for (const Vertex& corner : corners) Add(corner);
  }
  void Add(const Vertex& corner) {
    if (count_ < kMax) corners_[count_++] = corner;
  }
  bool Empty() const { return count_ < 3; }
  std::span<const Vertex> Corners() const { return {corners_.data(), count_}; }
  std::span<Vertex> Corners() { return {corners_.data(), count_}; }

  /// Keeps the part in which `depth` of a vertex is not negative. `depth` must change linearly across the shape.
  template <class F>
  void Cut(F&& depth) {
    if (std::ranges::all_of(Corners(), [&](const Vertex& v) { return depth(v) >= 0; })) return;
    Polygon kept;
    for (size_t i = 0; i < count_; ++i) {
      const Vertex &from = corners_[i], &to = corners_[i + 1 == count_ ? 0 : i + 1];
      const float a = depth(from), b = depth(to);
      if (a >= 0) kept.Add(from);
      if ((a >= 0) != (b >= 0)) kept.Add(Mix(from, to, a / (a - b)));
    }
    *this = kept;
  }

 private:
  std::array<Vertex, kMax> corners_;
  size_t count_ = 0;
};

}  // namespace engine
