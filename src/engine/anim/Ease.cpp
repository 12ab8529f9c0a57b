#include "engine/anim/Ease.h"

#include <algorithm>
#include <cmath>
#include <iterator>
#include <numbers>

namespace engine {
namespace {

constexpr float kPi = std::numbers::pi_v<float>;
constexpr float kOvershoot = 1.70158f;

float Line(float t) {
  return t;
}
float Sine(float t) {
  return 1 - std::cos(t * kPi / 2);
}
float Quad(float t) {
  return t * t;
}
float Cubic(float t) {
  return t * t * t;
}
float Circular(float t) {
  return 1 - std::sqrt(std::max(0.0f, 1 - t * t));
}
template <int permille>
float Back(float t) {
  constexpr float kBy = kOvershoot * permille / 1000;
  return t * t * ((kBy + 1) * t - kBy);
}
float Elastic(float t) {
  constexpr float kPeriod = 0.3f;
  return -std::exp2(10 * (t - 1)) * std::sin((1 - t - kPeriod / 4) * 2 * kPi / kPeriod);
}
float Smoothstep(float t) {
  return t * t * (3 - 2 * t);
}

enum class Side { In, Out, Both };

struct Row {
  std::string_view name;
  float (*in)(float);
  Side side;
};

constexpr Row kEases[] = {
    {"linear", Line, Side::In},
    {"inSine", Sine, Side::In},
    {"outSine", Sine, Side::Out},
    {"inOutSine", Sine, Side::Both},
    {"inQuad", Quad, Side::In},
    {"outQuad", Quad, Side::Out},
    {"inOutQuad", Quad, Side::Both},
    {"inCubic", Cubic, Side::In},
    {"outCubic", Cubic, Side::Out},
    {"inOutCubic", Cubic, Side::Both},
    {"inCircular", Circular, Side::In},
    {"outCircular", Circular, Side::Out},
    {"inOutCircular", Circular, Side::Both},
    {"inBack", Back<1000>, Side::In},
    {"outBack", Back<1000>, Side::Out},
    {"inOutBack", Back<1525>, Side::Both},
    {"outElastic", Elastic, Side::Out},
    {"smooth", Smoothstep, Side::In},
};
static_assert(std::size(kEases) == static_cast<size_t>(Ease::Smooth) + 1);

}  // namespace

float Eased(Ease ease, float part) {
  if (part <= 0 || part >= 1) return part <= 0 ? 0 : 1;
  const Row& row = kEases[static_cast<size_t>(ease)];
  switch (row.side) {
    case Side::In:
      return row.in(part);
    case Side::Out:
      return 1 - row.in(1 - part);
    case Side::Both:
      return part < 0.5f ? row.in(2 * part) / 2 : 1 - row.in(2 - 2 * part) / 2;
  }
  return part;
}

std::optional<Ease> FindEase(std::string_view name) {
  const auto found =
      std::find_if(std::begin(kEases), std::end(kEases), [&](const Row& row) { return row.name == name; });
  if (found == std::end(kEases)) return std::nullopt;
  return static_cast<Ease>(found - std::begin(kEases));
}

float EaseCurve::Slope(size_t point) const {
  const Vec2 before = points_[point == 0 ? 0 : point - 1];
  const Vec2 after = points_[std::min(point + 1, points_.size() - 1)];
  return after.x > before.x ? (after.y - before.y) / (after.x - before.x) : 0;
}

float EaseCurve::At(float part) const {
  if (points_.empty()) return part;
  if (part <= points_.front().x) return points_.front().y;
  const auto right = std::find_if(points_.begin(), points_.end(), [&](Vec2 point) { return point.x > part; });
  if (right == points_.end()) return points_.back().y;
  const size_t to = static_cast<size_t>(right - points_.begin()), from = to - 1;
  const float width = points_[to].x - points_[from].x;
  const float t = (part - points_[from].x) / width;
  const float bend = t * (1 - t) * width;
  return Mix(points_[from].y, points_[to].y, Smoothstep(t)) + bend * ((1 - t) * Slope(from) - t * Slope(to));
}

}  // namespace engine
