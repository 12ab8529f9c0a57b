#pragma once

#include <span>

#include "engine/base/values/Geometry.h"
#include "engine/draw/TextLayout.h"
#include "engine/scene/Component.h"
#include "engine/scene/SceneObject.h"

namespace engine {

enum class Axis { X, Y };

constexpr float Along(Axis axis, Vec2 v) {
  return axis == Axis::X ? v.x : v.y;
}

/// A child as its group sees it, on one axis: what it can do with, what it would take, and what it gets. `at` counts
/// from the left or from above.
struct LayoutCell {
  float least = 0, preferred = 0;
  float at = 0, size = 0;
};

/// Puts the active children of its object into places. Switched off, it leaves them where they stand.
class LayoutGroup : public Component {
 public:
  const Edges& Padding() const { return padding_; }
  void SetPadding(const Edges& padding) { Change(padding_, padding); }
  /// Between neighbours; a row or column uses the one of its direction.
  Vec2 Spacing() const { return spacing_; }
  void SetSpacing(Vec2 spacing) { Change(spacing_, spacing); }
  void SetSpacing(float spacing) { SetSpacing({spacing, spacing}); }
  /// Where the children stand when there is room left.
  void SetAlignment(Across across, Upright upright) {
    Change(across_, across);
    Change(upright_, upright);
  }

  /// Whether the group chooses the size of its children, or takes the one they have.
  virtual bool Resizes(Axis axis) const = 0;
  struct Need {
    float least = 0, preferred = 0;
  };
  /// What the children take, without padding. `width` is the room's; it is known when heights are asked for.
  virtual Need Measure(Axis axis, std::span<const LayoutCell> cells, float width) const = 0;
  /// Gives each cell its place and size in a room without padding.
  virtual void Arrange(Axis axis, std::span<LayoutCell> cells, Vec2 room) const = 0;

 protected:
  template <class T>
  void Change(T& value, const T& now) {
    if (value == now) return;
    value = now;
    Object().MarkLayout();
  }
  /// 0 = left or top, 0.5 = middle, 1 = right or bottom.
  float Alignment(Axis axis) const {
    return static_cast<float>(axis == Axis::X ? static_cast<int>(across_) : static_cast<int>(upright_)) / 2;
  }

 private:
  Edges padding_;
  Vec2 spacing_;
  Across across_ = Across::Left;
  Upright upright_ = Upright::Top;
};

}  // namespace engine
