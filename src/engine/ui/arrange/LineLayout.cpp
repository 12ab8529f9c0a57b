/*
 * Measures and arranges children in a line. Along the direction, sizes and gaps add up; across it,
 * the largest child decides. ArrangeAlong() has to look at all cells together to share out missing
 * or extra space, while ArrangeAcross() fits each cell to the room on its own.
 */
#include "engine/ui/arrange/LineLayout.h"

namespace engine {

LayoutGroup::Need LineLayout::Measure(Axis axis, std::span<const LayoutCell> cells, float) const {
  Need need;
  for (const LayoutCell& cell : cells) {
    // Children that keep their size can't shrink, so their current size is also their least.
    const float least = Resizes(axis) ? cell.least : cell.preferred;
    need.least = axis == direction_ ? need.least + least : std::max(need.least, least);
    need.preferred = axis == direction_ ? need.preferred + cell.preferred : std::max(need.preferred, cell.preferred);
  }
  // Returning early for no cells also keeps the unsigned size() - 1 from wrapping around.
  if (axis != direction_ || cells.empty()) return need;
  const float gaps = Along(axis, Spacing()) * static_cast<float>(cells.size() - 1);
  return {need.least + gaps, need.preferred + gaps};
}

void LineLayout::Arrange(Axis axis, std::span<LayoutCell> cells, Vec2 room) const {
  if (axis == direction_) {
    ArrangeAlong(cells, Along(axis, room));
  } else {
    ArrangeAcross(cells, Along(axis, room));
  }
}

void LineLayout::ArrangeAlong(std::span<LayoutCell> cells, float room) const {
  if (cells.empty()) return;
  const ChildSize mode = Mode(direction_);
  const Need need = Measure(direction_, cells, 0);
  const float missing = std::max(need.preferred - room, 0.0f), left = std::max(room - need.preferred, 0.0f);
  const float shrinkable = need.preferred - need.least;
  // Each cell gives up the same part of what it can spare. Cells of 100 and 50 with least sizes 60
  // and 50 in a room of 130 miss 20 of 40, so the part is 0.5 and they become 80 and 50. Beyond 1
  // they overflow instead.
  const float shrunk = mode == ChildSize::Own || shrinkable <= 0 ? 0 : std::min(missing / shrinkable, 1.0f);
  const float more = mode == ChildSize::Fill ? left / static_cast<float>(cells.size()) : 0;

  float used = Along(direction_, Spacing()) * static_cast<float>(cells.size() - 1);
  for (LayoutCell& cell : cells) {
    cell.size = Mix(cell.preferred, cell.least, shrunk) + more;
    used += cell.size;
  }
  float at = (room - used) * Alignment(direction_);
  for (LayoutCell& cell : cells) {
    cell.at = at;
    at += cell.size + Along(direction_, Spacing());
  }
}

void LineLayout::ArrangeAcross(std::span<LayoutCell> cells, float room) const {
  const Axis axis = direction_ == Axis::X ? Axis::Y : Axis::X;
  for (LayoutCell& cell : cells) {
    switch (Mode(axis)) {
      case ChildSize::Own:
        cell.size = cell.preferred;
        break;
      case ChildSize::Preferred:
        // The least size is applied last, so it wins over a room that is too small.
        cell.size = std::max(std::min(cell.preferred, room), cell.least);
        break;
      case ChildSize::Fill:
        cell.size = std::max(room, cell.least);
        break;
    }
    cell.at = (room - cell.size) * Alignment(axis);
  }
}

}  // namespace engine
