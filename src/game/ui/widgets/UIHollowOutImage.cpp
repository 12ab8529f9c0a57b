#include "game/ui/widgets/UIHollowOutImage.h"

#include <algorithm>

#include "engine/anim/Tween.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Group.h"
#include "engine/ui/layout/RequirePart.h"
#include "game/ui/UGuiForm.h"

namespace game {
namespace {

constexpr engine::Rect Join(const engine::Rect& a, const engine::Rect& b) {
  return engine::RectBetween({std::min(a.Left(), b.Left()), std::min(a.Bottom(), b.Bottom())},
                             {std::max(a.Right(), b.Right()), std::max(a.Top(), b.Top())});
}

// Returns a circle around the box, with some room at its corners.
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
  return engine::RequirePart<engine::Block>(Object());
}

void UIHollowOutImage::OnCreated() {
  dimming_ = Mask().Alpha();
  Clear();
}

engine::Rect UIHollowOutImage::GetBoundsOnUICanvas(const engine::SceneObject& target) const {
  const engine::Matrix toMask = Object().Place().FromWorld();
  const auto corners = target.Place().WorldCorners();
  engine::Rect area = engine::RectBetween(toMask * corners[0], toMask * corners[0]);
  for (const engine::Vec2 corner : corners) area = Join(area, engine::RectBetween(toMask * corner, toMask * corner));
  return area;
}

void UIHollowOutImage::SetGuideTargets(const Targets& targets, bool isCircle) {
  if (std::any_of(targets.begin(), targets.end(), [](const auto& target) { return !target; })) return;
  const engine::Rect first = GetBoundsOnUICanvas(*targets.front());
  area_ = first;
  for (const auto& target : targets) area_ = Join(area_, GetBoundsOnUICanvas(*target));
  if (isCircle) area_ = CircleAround(area_);
  Mask().SetAlpha(dimming_);
  Mask().SetHole(engine::Block::Opening{area_, isCircle ? area_.w / 2 : CornerOf(area_), first});
  ShowFrame(isCircle);
}

void UIHollowOutImage::ShowFrame(bool isCircle) const {
  constexpr float kRim = 7, kRing = 1.14f;
  HollowFrame->SetPicture(isCircle ? "mask-ring" : "mask-frame");
  engine::Place& frame = HollowFrame->Object().Place();
  frame.SetSize(isCircle ? area_.Size() * kRing : area_.Size() + engine::Vec2{2 * kRim, 2 * kRim});
  frame.SetLocal(area_.Centre());
  HollowFrame->Object().SetActive(true);
}

void UIHollowOutImage::FadeAway() const {
  constexpr float kSeconds = 0.3f;
  const engine::SceneObject& form = Object().GetAbove<UGuiForm>()->Object();
  const engine::Group* group = form.Get<engine::Group>();  // the form may still be fading in
  engine::SceneObject& fading = form.Parent()->AddChild("FadingDark");
  fading.Add<engine::Canvas>(form.Get<engine::Canvas>()->Order());
  fading.Place().SetSize(Object().Place().Size());
  fading.Place().SetWorld(Object().Place().World());
  auto& dark = fading.Add<engine::Block>(Mask().Colour().Faded(group ? group->Alpha() : 1));
  dark.SetHole(Mask().Hole());
  dark.SetCatchesPointer(false);
  engine::Tween(dark).Alpha(0, kSeconds).OnDone([&fading] { fading.Destroy(); });
}

void UIHollowOutImage::Clear() {
  Mask().SetAlpha(0);
  Mask().SetHole(std::nullopt);
  area_ = {};
  HollowFrame->Object().SetActive(false);
}

}  // namespace game
