#pragma once

#include "engine/ui/arrange/LayoutGroup.h"

namespace engine {

/// How a row or column sizes its children.
enum class ChildSize {
  /// Children keep their size.
  Own,
  /// Children get their preferred size, or less if space is short.
  Preferred,
  /// Like Preferred, but children also share any space left over.
  Fill,
};

/// Arranges children one after another.
class LineLayout : public LayoutGroup {
 public:
  void SetChildSize(ChildSize width, ChildSize height) {
    Change(childWidth_, width);
    Change(childHeight_, height);
  }

  bool Resizes(Axis axis) const override { return Mode(axis) != ChildSize::Own; }
  Need Measure(Axis axis, std::span<const LayoutCell> cells, float width) const override;
  void Arrange(Axis axis, std::span<LayoutCell> cells, Vec2 room) const override;

 protected:
  explicit LineLayout(Axis direction) : direction_(direction) {}

 private:
  ChildSize Mode(Axis axis) const { return axis == Axis::X ? childWidth_ : childHeight_; }
  void ArrangeAlong(std::span<LayoutCell> cells, float room) const;
  void ArrangeAcross(std::span<LayoutCell> cells, float room) const;

  Axis direction_;
  ChildSize childWidth_ = ChildSize::Own, childHeight_ = ChildSize::Own;
};

/// From left to right.
class Row : public LineLayout {
 public:
  Row() : LineLayout(Axis::X) {}
};

/// From top to bottom.
class Column : public LineLayout {
 public:
  Column() : LineLayout(Axis::Y) {}
};

}  // namespace engine
