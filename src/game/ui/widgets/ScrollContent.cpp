/*
 * Reports the direction of drags and moves scroll views until an item fits into the window.
 * ScrollTo measures how far the item sticks out of the viewport, shifts the content by that much
 * and clamps it to the ends of the list. GlideTo uses ScrollTo to find the end position, goes back
 * to the start and animates the way between.
 */
#include "game/ui/widgets/ScrollContent.h"

#include <algorithm>
#include <cmath>

#include "engine/anim/Tween.h"
#include "engine/anim/Tweens.h"
#include "engine/ui/Pointer.h"
#include "engine/ui/arrange/Layout.h"

namespace game {
namespace {

// Returns how far a range must move to fit into another one.
float ShiftToFit(float low, float high, float roomLow, float roomHigh, bool centre) {
  // Brings the middles together: a range from 10 to 30 in a room from 0 to 100 moves by 30.
  if (centre) return (roomLow + roomHigh - low - high) / 2;
  // The low edge is tested first and decides if both edges stick out.
  if (low < roomLow) return roomLow - low;
  return std::min(roomHigh - high, 0.0f);
}

}  // namespace

void ScrollContent::OnDrag(const engine::Pointer& pointer) {
  // In pixels; slower movements don't count.
  constexpr float kStep = 15;
  const engine::Vec2 step = pointer.Movement();
  // The last quick step on each axis counts, so a drag that turns back reports its final
  // direction.
  if (std::abs(step.y) >= kStep) vertical_ = step.y < 0 ? Direction::Up : Direction::Down;
  if (std::abs(step.x) >= kStep) horizontal_ = step.x > 0 ? Direction::Left : Direction::Right;
}

void ScrollContent::OnEndDrag(const engine::Pointer&) {
  if (endDragAction_) endDragAction_(vertical_, horizontal_);
}

void ScrollTo(engine::ScrollView& view, const engine::SceneObject& item, bool centre) {
  if (view.Content()) engine::Layout::Instance().RebuildNow(*view.Content());  // a new list has no layout yet
  const engine::Place& port = view.Viewport().Place();
  const auto corners = item.Place().WorldCorners();
  const engine::Vec2 low = port.FromWorld() * corners[0], high = port.FromWorld() * corners[2];
  const engine::Rect room = port.Box();
  const float x = view.Sideways() ? ShiftToFit(low.x, high.x, room.Left(), room.Right(), centre) : 0;
  const float y = view.Upright() ? ShiftToFit(low.y, high.y, room.Bottom(), room.Top(), centre) : 0;
  view.SetPosition(view.Position() + engine::Vec2{x, y});
  const engine::Vec2 place = view.Normalised();
  // Centring the first or last item would otherwise leave the content beyond the end of the list.
  view.SetNormalised({std::clamp(place.x, 0.0f, 1.0f), std::clamp(place.y, 0.0f, 1.0f)});
  // Remaining momentum from a swipe would carry the item away again.
  view.StopMovement();
}

void GlideTo(engine::ScrollView& view, const engine::SceneObject& item) {
  constexpr float kSeconds = 0.2f;
  const engine::Vec2 start = view.Position();
  ScrollTo(view, item, false);
  // Already clamped by ScrollTo, so the glide doesn't run past the end of the list.
  const engine::Vec2 end = view.Position();
  view.SetPosition(start);
  // An earlier glide would pull the content towards its own end.
  engine::Tweens::Kill(*view.Content());
  engine::Tween(*view.Content()).Anchored(end, kSeconds).Ease(engine::Ease::OutCubic);
}

}  // namespace game
