#include "engine/ui/Surroundings.h"

#include <algorithm>
#include <cmath>

#include "engine/anim/person/Skeleton.h"
#include "engine/anim/scenery/Scenery.h"
#include "engine/draw/Painter.h"
#include "engine/draw/Sprite.h"
#include "engine/ui/Screen.h"
#include "engine/ui/graphics/Block.h"
#include "engine/ui/graphics/Image.h"

namespace engine {
namespace {

constexpr Rect kScreen = RectBetween(screen::ToWorld({}), screen::ToWorld(screen::kPixels));

template <class... Kinds>
bool IsAnyOf(const Graphic& graphic) {
  return (... || dynamic_cast<const Kinds*>(&graphic));
}

// Whether it is a picture with borders of its own, like a sheet of paper.
bool IsSheet(const Graphic& graphic) {
  const auto* image = dynamic_cast<const Image*>(&graphic);
  return image && image->Sprite() && image->Sprite()->Sliced();
}

// Returns where the object begins and ends on an axis.
Vec2 Extent(const SceneObject& object, float Vec2::*axis) {
  const auto corners = object.Place().WorldCorners();
  const auto [from, to] = std::minmax({corners[0].*axis, corners[1].*axis, corners[2].*axis, corners[3].*axis});
  return {from, to};
}

constexpr float kTolerance = 0.01f;

// Whether it reaches from one edge of the screen to the other on that axis.
bool Spans(const Graphic& graphic, float Vec2::*axis) {
  const auto [from, to] = Extent(graphic.Object(), axis);
  return from <= kScreen.Min().*axis + kTolerance && to >= kScreen.Max().*axis - kTolerance;
}

bool IsWide(const Graphic& graphic) {
  return Spans(graphic, &Vec2::x);
}

// Like IsWide(), but for sheets, which may leave a narrow margin.
bool IsWideSheet(const Graphic& graphic) {
  constexpr float kNearlyAll = 0.95f;
  const auto [from, to] = Extent(graphic.Object(), &Vec2::x);
  return IsSheet(graphic) && to - from >= kNearlyAll * kScreen.w;
}

bool IsTurned(const SceneObject& object) {
  const auto corners = object.Place().WorldCorners();
  return std::abs(corners[0].x - corners[1].x) > kTolerance;
}

// Whether it is wider than the screen but not as high, or else turned. Such a picture ends by itself on both sides.
bool IsGlow(const Graphic& graphic) {
  if (!IsAnyOf<Image, Block>(graphic) || IsSheet(graphic)) return false;
  const auto [left, right] = Extent(graphic.Object(), &Vec2::x);
  const auto [bottom, top] = Extent(graphic.Object(), &Vec2::y);
  return left < kScreen.Left() - kTolerance && right > kScreen.Right() + kTolerance &&
         (top - bottom < kScreen.h - kTolerance || IsTurned(graphic.Object()));
}

// Whether it is a picture or colour that fills the screen. If only the areas above and below matter, it needs to span
// the height alone, like one half of a curtain.
bool IsBackground(const Graphic& graphic, bool isBeside) {
  return IsAnyOf<Image, Block, PointerCatcher, Scenery, SceneryFront>(graphic) && !IsSheet(graphic) &&
         (IsWide(graphic) || (!isBeside && Spans(graphic, &Vec2::y))) && !IsGlow(graphic);
}

// Returns the transform that moves something by so many frames along an axis. Every second frame is mirrored.
Matrix Moved(int frames, const Rect& frame, Vec2 axis) {
  const float turn = frames % 2 == 0 ? 1.0f : -1.0f;
  const Vec2 size{frame.w, frame.h};
  const Vec2 moved = axis * (size * static_cast<float>(frames) + frame.Centre() * (1 - turn));
  return {axis.x > 0 ? turn : 1, 0, 0, axis.y > 0 ? turn : 1, moved.x, moved.y};
}

// Returns what is repeated beside itself: the screen, or the whole room if that is wider.
Rect FrameOf(const Graphic& ground, bool isBeside) {
  const auto* front = dynamic_cast<const SceneryFront*>(&ground);
  const auto* place = front ? front->Place() : dynamic_cast<const Scenery*>(&ground);
  if (!isBeside || !place || !IsWide(*place)) return kScreen;
  constexpr float kOverlap = 0.02f;  // hides the room's own edge, which would show between the copies
  const auto [from, to] = Extent(place->Object(), &Vec2::x);
  if (to - from < kScreen.w + 2 * kOverlap) return kScreen;
  return {from + kOverlap, kScreen.y, to - from - 2 * kOverlap, kScreen.h};
}

// Stretches vertically. The height `y` stays where it is.
Matrix StretchedFrom(float y, float times) {
  return {1, 0, 0, times, 0, y * (1 - times)};
}

// Stretches a background that covers only part of the screen, if its mirrored copy would end before the window does.
Matrix StretchedToFill(const Graphic& ground, int side, float room) {
  constexpr float kWithoutEnd = 0.7f;
  const auto [from, to] = Extent(ground.Object(), &Vec2::y);
  const float edge = side > 0 ? kScreen.Top() : kScreen.Bottom();
  const float covers = side > 0 ? edge - from : to - edge;
  if (covers <= 0 || covers >= kScreen.h) return {};
  return StretchedFrom(edge, std::max(room / (covers * kWithoutEnd), 1.0f));
}

// Closes the hole of a block for as long as this object lives. The hole belongs to something on the screen and must not
// be repeated beside it.
class HoleCloser {
 public:
  explicit HoleCloser(Graphic& graphic)
      : block_(dynamic_cast<Block*>(&graphic)), hole_(block_ ? block_->Hole() : std::nullopt) {
    if (hole_) block_->SetHole(std::nullopt);
  }
  ~HoleCloser() {
    if (hole_) block_->SetHole(hole_);
  }
  HoleCloser(const HoleCloser&) = delete;

 private:
  Block* block_;
  std::optional<Block::Opening> hole_;
};

}  // namespace

Surroundings::Surroundings(Painter& painter, Vec2 beyond) : painter_(painter), beyond_(beyond) {
  Clip();
}

Surroundings::~Surroundings() {
  if (Any()) painter_.PopClip();
}

// Clips to the screen. Scrolling lists are clipped to what the window shows beside or below it.
void Surroundings::Clip() const {
  if (!Any()) return;
  const float beside = scrolling_.sideways ? kScreen.w * beyond_.x / screen::kPixels.x : 0;
  const float below = scrolling_.upright ? Below() : 0;
  painter_.PushClip(Matrix(), {kScreen.x - beside, kScreen.y - below, kScreen.w + 2 * beside, kScreen.h + below});
}

float Surroundings::Below() const {
  return kScreen.h * beyond_.y / screen::kPixels.y;
}

void Surroundings::SetScrolling(Scrolling scrolling) {
  if (!Any() || scrolling == scrolling_) return;
  painter_.PopClip();
  scrolling_ = scrolling;
  Clip();
}

void Surroundings::Draw(Graphic& graphic, float alpha, bool whole) const {
  if (!Any()) return graphic.Draw(painter_, alpha);
  if (!scrolling_.sideways && IsAnyOf<Skeleton>(graphic)) return DrawPerson(graphic, alpha, whole);
  if (IsGlow(graphic)) return DrawUncut(graphic, alpha);
  graphic.Draw(painter_, alpha);
  if (beyond_.y > 0 && IsWideSheet(graphic)) return DrawBelow(graphic, alpha);
  if (IsBackground(graphic, beyond_.x > 0)) DrawBeside(graphic, alpha);
}

void Surroundings::DrawUncut(Graphic& graphic, float alpha) const {
  painter_.PopClip();
  graphic.Draw(painter_, alpha);
  Clip();
}

// A person is opaque as soon as half of them is on the screen.
void Surroundings::DrawPerson(Graphic& person, float alpha, bool whole) const {
  const auto [from, to] = Extent(person.Object(), &Vec2::x);
  const float inside = std::min(to, kScreen.Right()) - std::max(from, kScreen.Left());
  const float visible = std::clamp(2 * inside / std::min(to - from, kScreen.w), 0.0f, 1.0f);
  if (visible <= 0) return;
  if (!whole || visible == 1) return DrawUncut(person, alpha * visible);
  painter_.BeginFade(visible);
  DrawUncut(person, alpha);
  painter_.EndFade();
}

// A sheet that ends before the window does is stretched.
void Surroundings::DrawBelow(Graphic& sheet, float alpha) const {
  const float leaves = kScreen.y - Extent(sheet.Object(), &Vec2::y).x;
  if (leaves <= kTolerance) return;
  painter_.PopClip();
  painter_.PushClip(Matrix(), {kScreen.x, kScreen.y - Below(), kScreen.w, Below()});
  painter_.SetWorld(StretchedFrom(kScreen.y, std::max(Below() / leaves, 1.0f)));
  sheet.Draw(painter_, alpha);
  painter_.SetWorld({});
  painter_.PopClip();
  Clip();
}

void Surroundings::DrawBeside(Graphic& ground, float alpha) const {
  const bool isBeside = beyond_.x > 0;
  const HoleCloser closer(ground);
  const auto* place = dynamic_cast<const Scenery*>(&ground);
  const Vec2 axis = isBeside ? Vec2{1, 0} : Vec2{0, 1};
  const Rect frame = FrameOf(ground, isBeside);
  const float size = isBeside ? frame.w : frame.h;
  const float room = isBeside ? kScreen.w * beyond_.x / screen::kPixels.x : Below();
  painter_.PopClip();
  DrawSides(ground, alpha, frame);
  const float covered = std::min(kScreen.Left() - frame.Left(), frame.Right() - kScreen.Right());
  for (int frames = 1; covered + static_cast<float>(frames - 1) * size < room; ++frames) {
    for (const int side : {-frames, frames}) {
      const Matrix transform = Moved(side, frame, axis);
      painter_.SetWorld(transform);
      painter_.PushClip(Matrix(), frame);
      if (!isBeside) painter_.SetWorld(transform * StretchedToFill(ground, side, Below()));
      if (place) {
        place->DrawBeyond(painter_, alpha, frame, axis * static_cast<float>(side));
        if (isBeside) DrawBelowEnd(*place, alpha, frame, transform);
      } else {
        ground.Draw(painter_, alpha);
      }
      painter_.PopClip();
    }
  }
  painter_.SetWorld({});
  Clip();
}

// Draws the parts of a wide room that lie beside the screen.
void Surroundings::DrawSides(Graphic& ground, float alpha, const Rect& frame) const {
  const Rect left{frame.x, frame.y, kScreen.Left() - frame.Left(), frame.h};
  const Rect right{kScreen.Right(), frame.y, frame.Right() - kScreen.Right(), frame.h};
  for (const Rect& rest : {left, right}) {
    if (rest.w <= kTolerance) continue;
    painter_.PushClip(Matrix(), rest);
    ground.Draw(painter_, alpha);
    if (const auto* place = dynamic_cast<const Scenery*>(&ground)) DrawBelowEnd(*place, alpha, frame, {});
    painter_.SetWorld({});
    painter_.PopClip();
  }
}

// The screen itself needs no such continuation: whatever has moved the room up covers that area.
void Surroundings::DrawBelowEnd(const Scenery& place, float alpha, const Rect& frame, const Matrix& world) const {
  const auto [end, top] = Extent(place.Object(), &Vec2::y);
  if (end <= kScreen.Bottom() + kTolerance || top - end < kScreen.h - kTolerance) return;
  painter_.SetWorld(world * StretchedFrom(end, -1));
  place.DrawBeyond(painter_, alpha, {frame.x, end, frame.w, frame.h}, {0, -1});
}

// ---- clipping and touch

Rect Surroundings::ClipBox(const SceneObject& list, Scrolling scrolling) {
  constexpr float kFar = 10000;
  const auto [left, right] = Extent(list, &Vec2::x);
  const float bottom = Extent(list, &Vec2::y).x;
  Rect room = list.Place().Box();
  if (scrolling.sideways && right >= kScreen.Right() - kTolerance) room.w += kFar;
  if (scrolling.sideways && left <= kScreen.Left() + kTolerance) room = {room.x - kFar, room.y, room.w + kFar, room.h};
  if (scrolling.upright && bottom <= kScreen.Bottom() + kTolerance)
    room = {room.x, room.y - kFar, room.w, room.h + kFar};
  return room;
}

bool Surroundings::IsReal(Scrolling scrolling, Vec2 pixel) {
  const bool isBeside = pixel.x < 0 || pixel.x >= screen::kPixels.x;
  const bool isAbove = pixel.y >= screen::kPixels.y, isBelow = pixel.y < 0;
  return !isAbove && (!isBeside || scrolling.sideways) && (!isBelow || scrolling.upright);
}

std::optional<Vec2> Surroundings::PointAt(const Graphic& graphic, Scrolling scrolling, Vec2 pixel) {
  if (IsReal(scrolling, pixel)) return pixel;
  const Vec2 nearest{std::clamp(pixel.x, 0.0f, screen::kPixels.x - 1),
                     std::clamp(pixel.y, 0.0f, screen::kPixels.y - 1)};
  return IsBackground(graphic, pixel.x != nearest.x) ? std::optional(nearest) : std::nullopt;
}

}  // namespace engine
