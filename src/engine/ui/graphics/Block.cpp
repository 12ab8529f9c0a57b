/*
 * Draws a rectangle with an optional vertical gradient, and with a hole if one is set. Without a
 * hole the painter fills the box directly. With one, Frame builds a ring of triangles between the
 * box and the hole's rim, plus a thin ring inside the rim that fades to nothing.
 */
#include "engine/ui/graphics/Block.h"

#include <array>
#include <numbers>

#include "engine/draw/Painter.h"

namespace engine {
namespace {

constexpr int kArc = 9, kRim = 4 * kArc;
constexpr float kSoft = 0.5f;

// Corners are numbered counterclockwise from the upper right.
Vec2 CornerOf(const Rect& box, int corner) {
  return {corner == 0 || corner == 3 ? box.Right() : box.Left(), corner < 2 ? box.Top() : box.Bottom()};
}

// Returns points along the edge of a hole, or along a line that runs `inset` inside it, with an arc at each corner.
std::array<Vec2, kRim> RimOf(const Rect& hole, float corners, float inset) {
  const float radius = std::min({corners, hole.w / 2, hole.h / 2});
  std::array<Vec2, kRim> rim;
  for (int i = 0; i < kRim; ++i) {
    const int corner = i / kArc;
    // Dividing by kArc - 1 makes each arc include both its ends. Point 8 ends the first arc at 90
    // degrees and point 9 starts the second at the same angle, so the step between them is the
    // straight upper edge.
    const float turn = static_cast<float>(corner) + static_cast<float>(i % kArc) / (kArc - 1);
    const float angle = turn * std::numbers::pi_v<float> / 2;
    const Vec2 at = CornerOf(hole, corner), inwards = hole.Centre() - at;
    // The arc's centre lies `radius` inwards from the corner on both axes, whichever corner it is.
    const Vec2 centre = at + Vec2{std::copysign(radius, inwards.x), std::copysign(radius, inwards.y)};
    rim[i] = centre + Vec2{std::cos(angle), std::sin(angle)} * (radius - inset);
  }
  return rim;
}

struct Gradient {
  Rect box;
  Colour top, low;
};

// The triangles that fill a rectangle around a hole with a soft edge.
class Frame {
 public:
  // Keeps a reference to the gradient, which must outlive the frame.
  Frame(const Rect& box, const Gradient& gradient, const Rect& hole, float radius) : gradient_(gradient) {
    const std::array<Vec2, kRim> rim = RimOf(hole, radius, 0), inner = RimOf(hole, radius, kSoft);
    for (int i = 0; i < kRim; ++i) {
      const int next = (i + 1) % kRim;
      // Within an arc both outer points are the same corner of the box, so one triangle is empty
      // and the other is part of a fan. Only the step to the next arc spans a whole side.
      AddQuad(CornerOf(box, i / kArc), CornerOf(box, next / kArc), rim[next], rim[i], 1);
      AddQuad(rim[i], rim[next], inner[next], inner[i], 0);
    }
  }

  std::span<const Corner> Corners() const { return corners_; }

 private:
  Corner Make(Vec2 at, float alpha) const {
    const float height = (at.y - gradient_.box.y) / gradient_.box.h;
    return {at, {}, Mix(gradient_.low, gradient_.top, height).Faded(alpha)};
  }
  void AddQuad(Vec2 a, Vec2 b, Vec2 c, Vec2 d, float innerAlpha) {
    const Corner first = Make(a, 1), second = Make(b, 1), third = Make(c, innerAlpha), fourth = Make(d, innerAlpha);
    for (const Corner& corner : {first, second, third, first, third, fourth}) corners_[count_++] = corner;
  }

  const Gradient& gradient_;
  // Two quads of six corners for each rim point, 432 in all, which the constructor fills exactly.
  std::array<Corner, 2 * 6 * kRim> corners_;
  size_t count_ = 0;
};

}  // namespace

void Block::Draw(Painter& painter, float alpha) {
  const engine::Colour top = Colour().Faded(alpha);
  const engine::Colour low = lowColour_ ? lowColour_->Faded(alpha) : top;
  const Rect box = Object().Place().Box();
  const Matrix& toWorld = Object().Place().ToWorld();
  if (!hole_) return painter.Fill(toWorld, box, top, low, radius_);
  const Gradient gradient{box, top, low};
  // Corners() points into the temporary Frame, which lives until this call has returned.
  painter.Draw(nullptr, toWorld, Frame(box, gradient, hole_->box, hole_->radius).Corners());
}

}  // namespace engine
