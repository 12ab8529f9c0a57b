#pragma once

#include <vector>

#include "engine/ui/Graphic.h"

namespace game {

/// Catches the pointer everywhere but in its holes, of which there may be any number. It draws nothing. Holes are
/// measured in parts of this object, from its lower left corner.
class MultiRect : public engine::Graphic {
 public:
  void AddRect(const engine::Rect& rect) { rects_.push_back(rect); }
  /// `radius` is a part of this object's height.
  void AddCircle(engine::Vec2 centre, float radius) { circles_.push_back({centre, radius}); }
  void Clear();

  bool Hit(engine::Vec2 point) const override;
  void Draw(engine::Painter&, float) override {}

 private:
  struct Circle {
    engine::Vec2 centre;
    float radius;
  };

  std::vector<engine::Rect> rects_;
  std::vector<Circle> circles_;
};

}  // namespace game
