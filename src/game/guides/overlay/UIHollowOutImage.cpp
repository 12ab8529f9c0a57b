#include "game/guides/overlay/UIHollowOutImage.h"

#include <algorithm>

#include "engine/ui/layout/OwnPart.h"

namespace game {
namespace {

constexpr engine::Rect Join(const engine::Rect& a, const engine::Rect& b) {
  return engine::Span({std::min(a.Left(), b.Left()), std::min(a.Bottom(), b.Bottom())},
                      {std::max(a.Right(), b.Right()), std::max(a.Top(), b.Top())});
}

/// With room around the corners.
engine::Rect CircleAround(const engine::Rect& box) {
  constexpr float kRoom = 1.4f;
  const float size = std::max(box.w, box.h) * kRoom;
  return {box.Centre().x - size / 2, box.Centre().y - size / 2, size, size};
}

float CornerOf(const engine::Rect& box) {
  constexpr float kPart = 0.2f, kLargest = 100;
  return kPart * std::min({box.w, box.h, kLargest});
}

}  // namespace

engine::Block& UIHollowOutImage::Mask() const {
  return engine::OwnPart<engine::Block>(Object());
}

void UIHollowOutImage::OnCreated() {
  dark_ = Mask().Alpha();
  Clear();
}

engine::Rect UIHollowOutImage::AreaOf(const engine::SceneObject& target) const {
  const engine::Matrix toMask = Object().Place().FromWorld();
  const auto corners = target.Place().WorldCorners();
  engine::Rect area = engine::Span(toMask * corners[0], toMask * corners[0]);
  for (const engine::Vec2 corner : corners) area = Join(area, engine::Span(toMask * corner, toMask * corner));
  return area;
}

void UIHollowOutImage::SetGuideTargets(const Targets& targets, bool isCircle) {
  if (std::any_of(targets.begin(), targets.end(), [](const auto& target) { return !target; })) return;
  const engine::Rect first = AreaOf(*targets.front());
  engine::Rect area = first;
  for (const auto& target : targets) area = Join(area, AreaOf(*target));
  if (isCircle) area = CircleAround(area);
  Mask().SetAlpha(dark_);
  Mask().SetHole(engine::Block::Opening{area, isCircle ? area.w / 2 : CornerOf(area), first});

  constexpr float kRim = 7, kRing = 1.14f;
  const engine::Vec2 size = isCircle ? area.Size() * kRing : area.Size() + engine::Vec2{2 * kRim, 2 * kRim};
  HollowFrame->SetPicture(isCircle ? "mask-ring" : "mask-frame");
  HollowFrame->Object().Place().SetSize(size);
  HollowFrame->Object().Place().SetLocal(area.Centre());
  HollowFrame->Object().SetActive(true);
}

void UIHollowOutImage::Clear() {
  Mask().SetAlpha(0);
  Mask().SetHole(std::nullopt);
  HollowFrame->Object().SetActive(false);
}

engine::Rect UIHollowOutImage::HollowArea() const {
  return Mask().Hole() ? Mask().Hole()->box : engine::Rect();
}

}  // namespace game
