#pragma once

#include "engine/draw/Polygon.h"

namespace engine {

/// A convex shape on the screen that cuts whatever is drawn. Since shapes are cut before they are drawn, masks cost no
/// draw call.
class Clip {
 public:
  /// A rectangle with rounded corners. Its edge fades over one pixel, unless it is upright and has square corners.
  static Clip Box(const Matrix& toPixels, const Rect& box, float radius);
  /// The area that a clock hand passes from one time to another, where 0 and 1 are at the top. At most half a turn.
  static Clip Wedge(const Matrix& toPixels, Vec2 centre, float from, float to);

  bool Fades() const { return fade_ > 0; }
  bool Holds(std::span<const Vertex> shape) const;
  bool Misses(std::span<const Vertex> shape) const;
  /// Cuts off what lies outside. The fading edge remains as it is.
  void Trim(Polygon& shape) const;
  /// Calls `keep` with each part of the shape that remains.
  template <class F>
  void Cut(const Polygon& shape, F&& keep) const {
    if (Holds(shape.Corners())) return keep(shape);
    if (Misses(shape.Corners())) return;
    if (const Polygon core = Core(shape); !core.Empty()) keep(core);
    for (size_t i = 0; fade_ > 0 && i < count_; ++i) {
      if (const Polygon rim = Rim(shape, i); !rim.Empty()) keep(rim);
    }
  }

 private:
  /// One side of the shape. `Depth` says how far inside a point lies, in pixels.
  struct Side {
    Vec2 inwards;
    float offset = 0;
    float Depth(const Vertex& v) const { return inwards.x * v.position.x + inwards.y * v.position.y + offset; }
  };
  /// A side with nothing inside it, for boxes that are flat.
  static constexpr Side kNowhere{{0, 0}, -1};

  void AddSide(Vec2 from, Vec2 to, Vec2 inside);
  std::span<const Side> Sides() const { return {sides_.data(), count_}; }
  Polygon Core(const Polygon& shape) const;
  /// Returns the part of the fading edge that lies along one side.
  Polygon Rim(const Polygon& shape, size_t side) const;

  static constexpr int kCornerSteps = 10;
  std::array<Side, 4 * (kCornerSteps + 1)> sides_;
  size_t count_ = 0;
  float fade_ = 0;  ///< how far the edge fades on either side, in pixels
};

}  // namespace engine
