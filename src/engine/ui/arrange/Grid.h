#pragma once

#include "engine/ui/arrange/LayoutGroup.h"

namespace engine {

/// Arranges children in cells of equal size, row by row from the upper left.
class Grid : public LayoutGroup {
 public:
  Vec2 CellSize() const { return cellSize_; }
  void SetCellSize(Vec2 size) { Change(cellSize_, size); }
  /// 0 = as many as fit the width.
  int Columns() const { return columns_; }
  void SetColumns(int columns) { Change(columns_, columns); }

  bool Resizes(Axis) const override { return true; }
  Need Measure(Axis axis, std::span<const LayoutCell> cells, float width) const override;
  void Arrange(Axis axis, std::span<LayoutCell> cells, Vec2 room) const override;

 private:
  int ColumnsIn(float width) const;

  Vec2 cellSize_{100, 100};
  int columns_ = 0;
};

}  // namespace engine
