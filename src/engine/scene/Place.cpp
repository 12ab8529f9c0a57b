/*
 * Works out where an object's rectangle lies from its stored anchors, pivot, offset, size delta,
 * scale and rotation. Setters skip equal values, store the new one and mark the cached matrix
 * stale through Moved(), or through Resized() if the size may change too. ToWorld() rebuilds the
 * matrix when somebody asks for it, going up through the parents as far as needed.
 */
#include "engine/scene/Place.h"

#include <numbers>

#include "engine/scene/SceneObject.h"

namespace engine {

void Place::SetAnchors(Vec2 min, Vec2 max) {
  if (min == anchorMin_ && max == anchorMax_) return;
  anchorMin_ = min;
  anchorMax_ = max;
  Resized();
}

void Place::SetPivot(Vec2 pivot) {
  if (pivot == pivot_) return;
  pivot_ = pivot;
  Moved();
}

void Place::MovePivot(Vec2 pivot) {
  // Read the offsets before the pivot changes, then restore them. With width 4, pivot 0.5 and
  // position 0 they are -2 and 2; pivot 0 then gives position -2.
  const Vec2 low = OffsetMin(), high = OffsetMax();
  SetPivot(pivot);
  SetOffsets(low, high);
}

void Place::SetAnchored(Vec2 position) {
  if (position == anchored_) return;
  anchored_ = position;
  Moved();
}

void Place::SetSizeDelta(Vec2 size) {
  if (size == sizeDelta_) return;
  sizeDelta_ = size;
  Resized();
}

void Place::SetScale(Vec2 scale) {
  if (scale == scale_) return;
  scale_ = scale;
  Moved();
}

void Place::SetTurn(float degrees) {
  if (degrees == turn_) return;
  turn_ = degrees;
  Moved();
}

void Place::SetTurnY(float degrees) {
  if (degrees == turnY_) return;
  turnY_ = degrees;
  Moved();
}

const Place* Place::Parent() const {
  return object_.Parent() ? &object_.Parent()->Place() : nullptr;
}

Vec2 Place::Size() const {
  if (anchorMin_ == anchorMax_) return sizeDelta_;
  const Place* parent = Parent();
  // With anchors at 0 and 1, a parent 10 wide and a delta of -2, the width is 8.
  return parent ? sizeDelta_ + (anchorMax_ - anchorMin_) * parent->Size() : sizeDelta_;
}

void Place::SetSize(Vec2 size) {
  // The anchors' share cancels out: to turn that width of 8 into 5, the delta goes from -2 to -5.
  SetSizeDelta(sizeDelta_ + size - Size());
}

void Place::SetOffsets(Vec2 min, Vec2 max) {
  SetSizeDelta(max - min);
  // Needs the new size delta, so the size has to be set first.
  SetAnchored(min + pivot_ * sizeDelta_);
}

Vec2 Place::AnchorPoint() const {
  const Place* parent = Parent();
  if (!parent) return {};
  const Vec2 part = anchorMin_ + (anchorMax_ - anchorMin_) * pivot_;
  // The pivot's share of the way between the anchors, measured from the parent's pivot. Anchors 0
  // and 1 with pivot 0.25, in a parent 10 wide with pivot 0.5, give -2.5.
  return (part - parent->pivot_) * parent->Size();
}

Vec2 Place::Local() const {
  return AnchorPoint() + anchored_;
}

void Place::SetLocal(Vec2 position) {
  SetAnchored(position - AnchorPoint());
}

Vec2 Place::World() const {
  const Matrix& all = ToWorld();
  return {all.e, all.f};
}

void Place::SetWorld(Vec2 position) {
  const Place* parent = Parent();
  SetLocal(parent ? parent->FromWorld() * position : position);
}

Vec2 Place::WorldScale() const {
  const Matrix& all = ToWorld();
  const float width = std::hypot(all.a, all.b);
  // A width of 0 can't divide the area, so the height is then measured directly.
  return {width, width == 0 ? std::hypot(all.c, all.d) : all.Area() / width};
}

Rect Place::Box() const {
  const Vec2 size = Size();
  return {-pivot_.x * size.x, -pivot_.y * size.y, size.x, size.y};
}

const Matrix& Place::ToWorld() const {
  if (!stale_) return toWorld_;
  const float squash = turnY_ == 0 ? 1 : std::cos(turnY_ * std::numbers::pi_v<float> / 180);
  Matrix own = Matrix::Scaled({scale_.x * squash, scale_.y});
  if (turn_ != 0) own = Matrix::Turned(turn_) * own;
  const Vec2 local = Local();
  // The position is written in after scaling and turning, so neither of them affects it.
  own.e = local.x;
  own.f = local.y;
  const Place* parent = Parent();
  // This also refreshes every stale parent, which keeps the rule that Moved() relies on: nothing
  // above an up-to-date place is stale.
  toWorld_ = parent ? parent->ToWorld() * own : own;
  stale_ = false;
  return toWorld_;
}

std::array<Vec2, 4> Place::WorldCorners() const {
  const Rect box = Box();
  const Matrix& all = ToWorld();
  return {all * box.Min(), all * Vec2{box.Left(), box.Top()}, all * box.Max(), all * Vec2{box.Right(), box.Bottom()}};
}

void Place::CopyFrom(const Place& other) {
  anchorMin_ = other.anchorMin_;
  anchorMax_ = other.anchorMax_;
  pivot_ = other.pivot_;
  anchored_ = other.anchored_;
  sizeDelta_ = other.sizeDelta_;
  scale_ = other.scale_;
  turn_ = other.turn_;
  turnY_ = other.turnY_;
  Moved();
}

// Below a stale place everything is stale already, so the walk can end there. However often an object moves, its
// children are visited only once until somebody asks for their position.
void Place::Moved() {
  if (stale_) return;
  stale_ = true;
  for (const auto& child : object_.children_) child->place_.Moved();
}

void Place::Resized() {
  Moved();
  object_.MarkLayoutDirty();
  // Children whose anchors are one point keep their size. Stretched ones depend on this size, so
  // they are visited even if they were stale already.
  for (const auto& child : object_.children_) {
    if (child->place_.anchorMin_ != child->place_.anchorMax_) child->place_.Resized();
  }
}

}  // namespace engine
