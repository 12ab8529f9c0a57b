#pragma once

#include "engine/ui/arrange/LayoutGroup.h"

namespace engine {

/// What a row or column does with the size of its children.
enum class ChildSize {
  /// They keep the one they have.
  Own,
  /// They get the one they prefer, or less when the room is short.
  Preferred,
  /// They also share what room is left.
  Fill,
};

/// Children one after the other.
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

/// From above to below.
class Column : public LineLayout {
 public:
  Column() : LineLayout(Axis::Y) {}
};

}  // namespace engine
