#include "engine/ui/Surroundings.h"

#include <algorithm>
#include <cmath>

#include "engine/anim/scenery/Scenery.h"
#include "engine/draw/Painter.h"
#include "engine/draw/Sprite.h"
#include "engine/ui/Screen.h"
#include "engine/ui/graphics/Block.h"
#include "engine/ui/graphics/Image.h"

namespace engine {
namespace {

constexpr Rect kScreen = Span(screen::ToWorld({}), screen::ToWorld(screen::kPixels));

template <class... Kinds>
bool IsAnyOf(const Graphic& graphic) {
  return (... || dynamic_cast<const Kinds*>(&graphic));
}

/// A sheet of paper with edges of its own.
bool IsSheet(const Graphic& graphic) {
  const auto* image = dynamic_cast<const Image*>(&graphic);
  return image && image->Sprite() && image->Sprite()->Sliced();
}

/// From one edge of the screen to the other, on that axis.
bool Spans(const Graphic& graphic, float Vec2::*axis) {
  constexpr float kNearly = 0.01f;
  const auto corners = graphic.Object().Place().WorldCorners();
  const auto [from, to] = std::minmax({corners[0].*axis, corners[1].*axis, corners[2].*axis, corners[3].*axis});
  return from <= kScreen.Min().*axis + kNearly && to >= kScreen.Max().*axis - kNearly;
}

bool IsWide(const Graphic& graphic) {
  return Spans(graphic, &Vec2::x);
}

/// A picture or colour that fills the screen. Above and below, so does one half of a curtain.
bool IsGround(const Graphic& graphic, bool aside) {
  return IsAnyOf<Image, Block, Scenery, SceneryFront>(graphic) && !IsSheet(graphic) &&
         (IsWide(graphic) || (!aside && Spans(graphic, &Vec2::y)));
}

/// The screen so many screens further on one axis: every second one is mirrored.
Matrix Further(int screens, float size, Vec2 axis) {
  const float turn = screens % 2 == 0 ? 1.0f : -1.0f;
  const Vec2 moved = axis * (static_cast<float>(screens) * size);
  return {axis.x > 0 ? turn : 1, 0, 0, axis.y > 0 ? turn : 1, moved.x, moved.y};
}

/// Without its hole while this lives: that belongs to something on the screen.
class Whole {
 public:
  explicit Whole(Graphic& graphic)
      : block_(dynamic_cast<Block*>(&graphic)), hole_(block_ ? block_->Hole() : std::nullopt) {
    if (hole_) block_->SetHole(std::nullopt);
  }
  ~Whole() {
    if (hole_) block_->SetHole(hole_);
  }
  Whole(const Whole&) = delete;

 private:
  Block* block_;
  std::optional<Block::Opening> hole_;
};

}  // namespace

Surroundings::Surroundings(Painter& painter, Vec2 beyond) : painter_(painter), beyond_(beyond) {
  if (Any()) painter_.PushClip(Matrix(), kScreen);
}

Surroundings::~Surroundings() {
  if (Any()) painter_.PopClip();
}

void Surroundings::DrawBelow(Graphic& sheet, float alpha) const {
  const float height = kScreen.h * beyond_.y / screen::kPixels.y;
  painter_.PopClip();
  painter_.PushClip(Matrix(), {kScreen.x, kScreen.y - height, kScreen.w, height});
  sheet.Draw(painter_, alpha);
  painter_.PopClip();
  painter_.PushClip(Matrix(), kScreen);
}

void Surroundings::Draw(Graphic& graphic, float alpha) const {
  if (!Any()) return;
  if (beyond_.y > 0 && IsSheet(graphic) && IsWide(graphic)) return DrawBelow(graphic, alpha);
  const bool aside = beyond_.x > 0;
  if (!IsGround(graphic, aside)) return;
  const Whole whole(graphic);
  const auto* place = dynamic_cast<const Scenery*>(&graphic);
  const Vec2 axis = aside ? Vec2{1, 0} : Vec2{0, 1};
  const float size = aside ? kScreen.w : kScreen.h;
  const float room = aside ? beyond_.x / screen::kPixels.x : beyond_.y / screen::kPixels.y;
  painter_.PopClip();
  for (int screens = 1; static_cast<float>(screens - 1) < room; ++screens) {
    for (const int side : {-screens, screens}) {
      painter_.SetWorld(Further(side, size, axis));
      painter_.PushClip(Matrix(), kScreen);
      if (place) {
        place->DrawBeside(painter_, alpha, kScreen);
      } else {
        graphic.Draw(painter_, alpha);
      }
      painter_.PopClip();
    }
  }
  painter_.SetWorld({});
  painter_.PushClip(Matrix(), kScreen);
}

}  // namespace engine
