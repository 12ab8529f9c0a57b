#pragma once

#include "engine/base/values/Geometry.h"

namespace engine {

class Graphic;
class Painter;

/// What a window shows around the screen when it has another shape: grounds run on to its edges, mirrored at each edge
/// of the screen, so that any pattern goes on. A sheet as wide as the screen that leaves it below goes on to its own
/// end. All else keeps to the screen, also what stands in a place only once.
class Surroundings {
 public:
  /// `beyond`: game pixels on each side of the screen. One at a time; nothing may be cut when it begins and ends.
  Surroundings(Painter& painter, Vec2 beyond);
  ~Surroundings();
  Surroundings(const Surroundings&) = delete;
  Surroundings& operator=(const Surroundings&) = delete;

  /// For a graphic that no mask cuts, in the order of all: does nothing but for grounds and sheets.
  void Draw(Graphic& graphic, float alpha) const;

 private:
  void DrawBelow(Graphic& sheet, float alpha) const;
  bool Any() const { return beyond_.x > 0 || beyond_.y > 0; }

  Painter& painter_;
  Vec2 beyond_;
};

}  // namespace engine
