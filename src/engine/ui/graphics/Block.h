#pragma once

#include <optional>

#include "engine/ui/Graphic.h"

namespace engine {

/// A plain rectangle. It may have a vertical gradient, rounded corners, or a hole that lets the pointer through.
class Block : public Graphic {
 public:
  Block() = default;
  explicit Block(const engine::Colour& colour) { SetColour(colour); }

  /// The colour at the lower edge, for a gradient; none = the same colour everywhere.
  void SetLowColour(const std::optional<engine::Colour>& colour) { lowColour_ = colour; }
  float Radius() const { return radius_; }
  void SetRadius(float radius) { radius_ = radius; }

  struct Opening {
    /// Relative to the object's pivot.
    Rect box;
    float radius = 0;
    /// The only part of the hole that lets the pointer through; none = all of it.
    std::optional<Rect> way = std::nullopt;

    bool LetsThrough(Vec2 point) const { return way.value_or(box).Contains(point); }
  };
  const std::optional<Opening>& Hole() const { return hole_; }
  void SetHole(const std::optional<Opening>& hole) { hole_ = hole; }

  bool Hit(Vec2 point) const override { return !hole_ || !hole_->LetsThrough(point); }
  void Draw(Painter& painter, float alpha) override;

 private:
  std::optional<engine::Colour> lowColour_;
  std::optional<Opening> hole_;
  float radius_ = 0;
};

/// Draws nothing, but catches the pointer.
class PointerCatcher : public Graphic {
 public:
  void Draw(Painter&, float) override {}
};

}  // namespace engine
