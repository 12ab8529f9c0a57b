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

/// A child as its group sees it, along one axis: the sizes it asks for, and the position and size it gets. `at` is
/// measured from the left or the top.
struct LayoutCell {
  float least = 0, preferred = 0;
  float at = 0, size = 0;
};

/// Arranges the active children of its object. When switched off, it leaves them where they are.
class LayoutGroup : public Component {
 public:
  const Edges& Padding() const { return padding_; }
  void SetPadding(const Edges& padding) { Change(padding_, padding); }
  /// The gap between neighbours. A row uses only x, a column only y.
  Vec2 Spacing() const { return spacing_; }
  void SetSpacing(Vec2 spacing) { Change(spacing_, spacing); }
  void SetSpacing(float spacing) { SetSpacing({spacing, spacing}); }
  /// Where the children stand if there is space left over.
  void SetAlignment(Across across, Upright upright) {
    Change(across_, across);
    Change(upright_, upright);
  }

  /// Whether the group sets the size of its children. Otherwise they keep their own.
  virtual bool Resizes(Axis axis) const = 0;
  struct Need {
    float least = 0, preferred = 0;
  };
  /// Returns the space the children need, without padding. `width` is the available width, which is final once heights
  /// are measured.
  virtual Need Measure(Axis axis, std::span<const LayoutCell> cells, float width) const = 0;
  /// Sets the position and size of each cell. `room` is the available space without padding.
  virtual void Arrange(Axis axis, std::span<LayoutCell> cells, Vec2 room) const = 0;

 protected:
  template <class T>
  void Change(T& value, const T& now) {
    if (value == now) return;
    value = now;
    Object().MarkLayoutDirty();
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
