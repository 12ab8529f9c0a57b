/*
 * Draws a sprite into the object's rectangle, optionally in its own proportions and over a shadow,
 * and reports a content change only if a new sprite alters the preferred size.
 */
#include "engine/ui/graphics/Image.h"

namespace engine {
namespace {

constexpr Colour kShadow{0.353f, 0.137f, 0.125f, 0.4f};
constexpr Vec2 kShadowShift{0, -1.5f};
constexpr float kShadowBlur = 1.2f;

}  // namespace

void Image::SetSprite(const engine::Sprite* sprite) {
  const Vec2 before = PreferredSize(0);
  sprite_ = sprite;
  if (PreferredSize(0) != before) ContentChanged();
}

void Image::SetNativeSize() {
  if (sprite_) Object().Place().SetSize(sprite_->Size());
}

// Needs a sprite if keepAspect_ is set; Draw() returns early without one.
Rect Image::PictureBox() const {
  const Place& place = Object().Place();
  if (!keepAspect_) return place.Box();
  const Vec2 each = place.Size() / sprite_->Size();
  // The smaller factor fits both ways: a 50 x 20 sprite in a 100 x 100 object has factors 2 and 5,
  // and becomes 100 x 40.
  const Vec2 size = sprite_->Size() * std::min(each.x, each.y);
  return {-place.Pivot().x * size.x, -place.Pivot().y * size.y, size.x, size.y};
}

void Image::Draw(Painter& painter, float alpha) {
  if (!sprite_) return;
  const Rect box = PictureBox();
  const Matrix& toWorld = Object().Place().ToWorld();
  Paint paint = paint_;
  paint.colour = Colour().Faded(alpha);
  paint.marks = marks_;
  if (shadow_) {
    painter.DrawShadow(*sprite_, toWorld, box, kShadow.Faded(paint.colour.a), kShadowShift, kShadowBlur);
  }
  painter.Draw(*sprite_, toWorld, box, paint);
}

Vec2 Image::PreferredSize(float) const {
  return sprite_ ? sprite_->Size() : Vec2{};
}

}  // namespace engine
