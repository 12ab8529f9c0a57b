/*
 * Covers the screen with a dark block that has one hole. The showing methods work out a centre and
 * a size in pixels of the screen and pass them to Cut, which converts them to this object's own
 * coordinates. Cut also brings back a mask that Close has hidden or is still fading.
 */
#include "game/ui/widgets/MaskView.h"

#include <cmath>

#include "engine/anim/Tween.h"
#include "engine/anim/Tweens.h"
#include "engine/ui/Screen.h"
#include "engine/ui/graphics/Block.h"

namespace game {
namespace {

using engine::Vec2;
using engine::screen::kPixels;

constexpr Vec2 kDesign{1280, 1920}, kSmallDesign{720, 1440};
constexpr float kRound = 0.2f, kDark = 0.7f;

Vec2 CentreOf(const engine::SceneObject& target) {
  return engine::screen::FromWorld(target.Place().World());
}

Vec2 SizeOf(const engine::SceneObject& target, Vec2 design) {
  // The axes are scaled separately. On a screen 1080 pixels wide, a width of 640 in a design of
  // 1280 becomes 540.
  const Vec2 size = target.Place().Size();
  return {size.x / design.x * kPixels.x, size.y / design.y * kPixels.y};
}

}  // namespace

void MaskView::Cut(Vec2 centre, Vec2 size, float roundness) {
  Object().SetActive(true);
  auto& mask = Object().GetOrAdd<engine::Block>();
  engine::Tweens::Kill(mask);  // the mask may still be closing
  mask.SetColour({0, 0, 0, kDark});
  const engine::Rect hole = engine::RectBetween(engine::screen::ToLocal(Object(), centre - size / 2),
                                                engine::screen::ToLocal(Object(), centre + size / 2));
  // The radius is a share of the hole's height: 0.2 of a height of 100 gives 20.
  mask.SetHole(engine::Block::Opening{hole, std::abs(hole.h * roundness)});
}

void MaskView::Show() {
  constexpr float kWider = 1.2f;
  if (!placeHolder1) return;
  const Vec2 size = SizeOf(*placeHolder1, kDesign);
  Cut(CentreOf(*placeHolder1), {size.x * kWider, size.y});
}

void MaskView::ShowBlock(Vec2 pos) {
  constexpr float kSide = kPixels.x / 9;
  Cut(engine::screen::FromWorld(pos), {kSide, kSide});
}

void MaskView::ShowArea(const engine::SceneObject& target, float dx, float dw, float dh) {
  // `dw` and `dh` are added to the full size around the same centre, so a `dw` of 20 adds 10 on
  // either side.
  Cut(CentreOf(target) - Vec2{dx, 0}, SizeOf(target, kDesign) + Vec2{dw, dh}, kRound);
}

void MaskView::ShowArea720(const engine::SceneObject& target, float dx, float dw, float dh) {
  Cut(CentreOf(target) - Vec2{dx, 0}, SizeOf(target, kSmallDesign) + Vec2{dw, dh}, kRound);
}

void MaskView::ShowAreaForPlay(const engine::SceneObject& target) {
  constexpr float kHigher = 1.5f;
  const Vec2 size = SizeOf(target, kDesign);
  // Moving the centre left by a sixth and keeping two thirds of the width leaves the left edge
  // where it was and cuts off the right third.
  Cut(CentreOf(target) - Vec2{size.x / 6, 0}, {size.x * 2 / 3, size.y * kHigher}, kRound);
}

void MaskView::Close(bool closeSlow) {
  constexpr float kSeconds = 0.3f;
  auto* mask = Object().Get<engine::Block>();
  if (!closeSlow || !mask) return Object().SetActive(false);
  mask->SetAlpha(1);
  // The object stays active until the fade is done. Cut kills this tween, so that it can't switch
  // off a mask that was shown again meanwhile.
  engine::Tween(*mask).Alpha(0, kSeconds).Ease(engine::Ease::Linear).OnDone([this] { Object().SetActive(false); });
}

}  // namespace game
