/*
 * Maps a long list onto a fixed ring of copied rows. Build() creates the cells and listens to the
 * scroll view, then Fill() sets the row count and the callback that draws a row. Each scroll
 * movement is turned into a centre row, and only when that changes are cells moved, redrawn and
 * the signal emitted. If the view has no content, no cells exist, and Fill() and CentreOn() do
 * nothing.
 */
#include "game/passes/track/PooledTrack.h"

#include <algorithm>
#include <cmath>
#include <utility>

#include "engine/ui/Pointer.h"
#include "engine/ui/layout/RequirePart.h"

namespace game {
namespace {

float TopEdge(const engine::SceneObject& object) {
  return object.Place().WorldCorners()[1].y;
}

// How far `low` lies below `high`, in units of the page.
float Below(const engine::SceneObject& page, float high, float low) {
  // World distances include the scale of the canvas; dividing it out makes them comparable with
  // heights and scroll positions.
  return (high - low) / page.Place().WorldScale().y;
}

}  // namespace

engine::ScrollView& PooledTrack::View() const {
  return engine::RequirePart<engine::ScrollView>(Object());
}

void PooledTrack::Build(const engine::SceneObject& sample, engine::SceneObject& middle, const Shape& shape) {
  shape_ = shape;
  if (!View().Content()) return;  // a damaged layout has no list
  middle_ = middle;
  place_ = sample.Place().Anchored();
  engine::SceneObject& list = *View().Content();
  first_ = Below(list, TopEdge(list), TopEdge(sample));
  list.Place().MovePivot({0.5f, 1});  // the list grows downwards
  for (int i = 0; i < shape.cells; ++i) cells_.push_back({sample.CopyTo(list)});
  View().Moved().Add(engine::On<&PooledTrack::OnScrollMoved>(this));
}

void PooledTrack::Fill(int rows, Show show) {
  rows_ = rows;
  show_ = std::move(show);
  if (cells_.empty()) return;
  // Never lower than the viewport, even with few or no rows.
  const float height = std::max(TopOf(rows) + shape_.below, View().Viewport().Place().Height());
  View().Content()->Place().SetHeight(height);
  // The callback is new, so cells that keep their row must be drawn again too.
  DisplayCenterItems(true);
}

void PooledTrack::Refresh() {
  for (const Cell& cell : cells_) {
    // Hidden cells can hold row numbers outside the list, which the callback must not get.
    if (cell.object->Active()) show_(cell.row, *cell.object);
  }
}

void PooledTrack::CentreOn(int row) {
  if (cells_.empty()) return;
  const float limit = View().Content()->Place().Height() - View().Viewport().Place().Height();
  // With first_ 20, pitch 106 and the middle 400 down, row 12 wants 20 + 1272 + 53 - 400 = 945.
  const float wanted = TopOf(row) + shape_.pitch / 2 - Middle();
  View().StopMovement();
  View().SetPosition({View().Position().x, std::clamp(wanted, 0.0f, std::max(limit, 0.0f))});
  // Updates the cells at once. Should the view report the same movement as well, that call finds
  // the centre unchanged and stops.
  OnScrollMoved({});
}

engine::SceneObject* PooledTrack::Find(int row) const {
  const auto found = std::find_if(cells_.begin(), cells_.end(),
                                  [=](const Cell& cell) { return cell.row == row && cell.object->Active(); });
  return found == cells_.end() ? nullptr : found->object.Get();
}

float PooledTrack::Middle() const {
  return Below(View().Viewport(), TopEdge(View().Viewport()), middle_->Place().World().y);
}

void PooledTrack::OnScrollMoved(engine::Vec2) {
  // The reverse of CentreOn(): (945 + 400 - 20) / 106 = 12.5, which is row 12.
  const float row = (View().Position().y + Middle() - first_) / shape_.pitch;
  const int centre = std::clamp(static_cast<int>(std::floor(row)), 0, std::max(rows_ - 1, 0));
  if (std::exchange(centre_, centre) == centre) return;
  DisplayCenterItems(false);
  CentreChanged(centre);
}

void PooledTrack::DisplayCenterItems(bool refreshAll) {
  const int count = static_cast<int>(cells_.size()), first = centre_ - count / 2;
  for (int row = first; row < first + count; ++row) {
    // Nine cells around centre 12 show rows 8 to 16, row 12 in cell 3. Near the top, row numbers
    // go down to -4; adding the count keeps the index from being negative.
    Cell& cell = cells_[(row + count) % count];
    const bool moves = std::exchange(cell.row, row) != row;
    const bool shown = row >= 0 && row < rows_;
    // A press that began on the old row must not count for the new one.
    if (moves) engine::Pointer::Instance().Forget(*cell.object);
    cell.object->SetActive(shown);
    if (!shown || !(moves || refreshAll)) continue;
    cell.object->Place().SetAnchored(place_ - engine::Vec2{0, shape_.pitch * static_cast<float>(row)});
    show_(row, *cell.object);
  }
}

}  // namespace game
