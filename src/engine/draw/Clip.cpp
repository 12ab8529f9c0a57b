#include "engine/draw/Clip.h"

#include <numbers>

namespace engine {
namespace {

// How far a corner's polygon may deviate from a round corner, in pixels.
constexpr float kMaxDeviation = 0.15f;

int CornerSteps(float radius, int maxSteps) {
  if (radius < 0.5f) return 0;
  const float step = 2 * std::acos(1 - std::min(kMaxDeviation / radius, 0.5f));
  return std::clamp(static_cast<int>(std::ceil(std::numbers::pi_v<float> / 2 / step)), 1, maxSteps);
}

bool IsUpright(const Matrix& m) {
  constexpr float kTolerance = 1e-4f;
  return (std::abs(m.b) < kTolerance && std::abs(m.c) < kTolerance) ||
         (std::abs(m.a) < kTolerance && std::abs(m.d) < kTolerance);
}

}  // namespace

Clip Clip::Box(const Matrix& toPixels, const Rect& box, float radius) {
  radius = std::min(radius, std::min(box.w, box.h) / 2);
  const int steps = CornerSteps(radius * std::sqrt(std::abs(toPixels.Area())), kCornerSteps);
  if (steps == 0) radius = 0;
  const Vec2 middle = toPixels * box.Centre();
  const Vec2 corners[] = {{box.Right() - radius, box.Top() - radius},
                          {box.Left() + radius, box.Top() - radius},
                          {box.Left() + radius, box.Bottom() + radius},
                          {box.Right() - radius, box.Bottom() + radius}};
  Clip clip;
  clip.fade_ = steps == 0 && IsUpright(toPixels) ? 0 : 0.5f;
  Vec2 last = toPixels * Vec2{box.Right(), box.Bottom() + radius};
  for (int corner = 0; corner < 4; ++corner) {
    for (int i = 0; i <= steps; ++i) {
      const float turn = (static_cast<float>(corner) + static_cast<float>(i) / static_cast<float>(std::max(steps, 1))) *
                         std::numbers::pi_v<float> / 2;
      const Vec2 next = toPixels * (corners[corner] + Vec2{std::cos(turn), std::sin(turn)} * radius);
      clip.AddSide(last, next, middle);
      last = next;
    }
  }
  if (clip.count_ < 3) clip.sides_[clip.count_++] = kNowhere;
  return clip;
}

Clip Clip::Wedge(const Matrix& toPixels, Vec2 centre, float from, float to) {
  const auto hand = [&](float part) {
    const float turn = part * 2 * std::numbers::pi_v<float>;
    return toPixels * (centre + Vec2{std::sin(turn), std::cos(turn)});
  };
  const Vec2 middle = toPixels * centre, inside = hand((from + to) / 2);
  Clip clip;
  clip.AddSide(middle, hand(from), inside);
  clip.AddSide(middle, hand(to), inside);
  return clip;
}

void Clip::AddSide(Vec2 from, Vec2 to, Vec2 inside) {
  const Vec2 along = to - from;
  const float length = along.Length();
  if (length < 1e-3f) return;
  Vec2 inwards = Vec2{-along.y, along.x} / length;
  const Vec2 toInside = inside - from;
  if (inwards.x * toInside.x + inwards.y * toInside.y < 0) inwards = -inwards;
  sides_[count_++] = {inwards, -(inwards.x * from.x + inwards.y * from.y)};
}

bool Clip::Holds(std::span<const Vertex> shape) const {
  return std::ranges::all_of(Sides(), [&](const Side& side) {
    return std::ranges::all_of(shape, [&](const Vertex& v) { return side.Depth(v) >= fade_; });
  });
}

bool Clip::Misses(std::span<const Vertex> shape) const {
  return std::ranges::any_of(Sides(), [&](const Side& side) {
    return std::ranges::all_of(shape, [&](const Vertex& v) { return side.Depth(v) <= -fade_; });
  });
}

void Clip::Trim(Polygon& shape) const {
  for (const Side& side : Sides()) shape.Cut([&](const Vertex& v) { return side.Depth(v) + fade_; });
}

Polygon Clip::Core(const Polygon& shape) const {
  Polygon core = shape;
  for (const Side& side : Sides()) core.Cut([&](const Vertex& v) { return side.Depth(v) - fade_; });
  return core;
}

Polygon Clip::Rim(const Polygon& shape, size_t i) const {
  const Side& side = sides_[i];
  const Side& before = sides_[(i + count_ - 1) % count_];
  const Side& after = sides_[(i + 1) % count_];
  Polygon rim = shape;
  rim.Cut([&](const Vertex& v) { return fade_ - side.Depth(v); });
  if (rim.Empty()) return rim;
  rim.Cut([&](const Vertex& v) { return fade_ + side.Depth(v); });
  rim.Cut([&](const Vertex& v) { return before.Depth(v) - side.Depth(v); });
  rim.Cut([&](const Vertex& v) { return after.Depth(v) - side.Depth(v); });
  for (Vertex& v : rim.Corners()) {
    const float part = std::clamp((side.Depth(v) + fade_) / (2 * fade_), 0.0f, 1.0f);
    v.light = v.light * Colour{part, part, part, part};
  }
  return rim;
}

}  // namespace engine
