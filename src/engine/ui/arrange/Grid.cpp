/*
 * Measures and places equal cells. ColumnsIn() turns a width into a column count for both the
 * height and the placing, so the rows that are measured match the rows that are filled if both get
 * the same width.
 */
#include "engine/ui/arrange/Grid.h"

namespace engine {
namespace {

float Length(int count, float size, float spacing) {
  // 3 cells of 100 with spacing 10 take 3 * 110 - 10 = 320. No cells must give 0, not a negative
  // gap.
  return count == 0 ? 0 : static_cast<float>(count) * (size + spacing) - spacing;
}

}  // namespace

int Grid::ColumnsIn(float width) const {
  if (columns_ > 0) return columns_;
  constexpr float kRounding = 0.001f;
  const float each = std::max(cellSize_.x + Spacing().x, 1.0f);
  // The last column has no gap after it, so one is added to the width: (320 + 10) / 110 = 3. At
  // least 1, because callers divide by the result.
  return std::max(static_cast<int>((width + Spacing().x + kRounding) / each), 1);
}

LayoutGroup::Need Grid::Measure(Axis axis, std::span<const LayoutCell> cells, float width) const {
  const int count = static_cast<int>(cells.size());
  if (axis == Axis::X) {
    const int wanted = columns_ > 0 ? std::min(columns_, count) : count;
    const int least = columns_ > 0 ? wanted : std::min(1, count);
    return {Length(least, cellSize_.x, Spacing().x), Length(wanted, cellSize_.x, Spacing().x)};
  }
  const int columns = ColumnsIn(width);
  // Rounds up, so that 7 cells in 3 columns take 9 / 3 = 3 rows.
  const float height = Length((count + columns - 1) / columns, cellSize_.y, Spacing().y);
  return {height, height};
}

void Grid::Arrange(Axis axis, std::span<LayoutCell> cells, Vec2 room) const {
  const int columns = ColumnsIn(room.x), count = static_cast<int>(cells.size());
  const int lines = axis == Axis::X ? std::min(columns, count) : (count + columns - 1) / columns;
  const float size = Along(axis, cellSize_), spacing = Along(axis, Spacing());
  const float begin = (Along(axis, room) - Length(lines, size, spacing)) * Alignment(axis);
  for (int i = 0; i < count; ++i) {
    const int line = axis == Axis::X ? i % columns : i / columns;
    cells[i].at = begin + static_cast<float>(line) * (size + spacing);
    cells[i].size = size;
  }
}

}  // namespace engine
