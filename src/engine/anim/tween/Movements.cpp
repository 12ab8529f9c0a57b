#include "engine/anim/tween/Movements.h"

#include <algorithm>
#include <cmath>

#include "engine/base/run/Random.h"

namespace engine {

// ---- a property

PropertyRun::PropertyRun(const TweenOwner& owner, Property property, const Numbers& goal)
    : TweenRun(owner), property_(property), to_(goal) {
  keepsAxis_ = std::any_of(goal.begin(), goal.end(), [](float axis) { return std::isnan(axis); });
}

void PropertyRun::Begin() {
  from_ = property_.Get();
  if (!relative) return;
  for (size_t i = 0; i < to_.size(); ++i) to_[i] += from_[i];
}

void PropertyRun::Show(int, float part) {
  Numbers now{};
  for (size_t i = 0; i < now.size(); ++i) now[i] = part == 1 ? to_[i] : Mix(from_[i], to_[i], part);
  if (keepsAxis_) {
    const Numbers present = property_.Get();
    for (size_t i = 0; i < now.size(); ++i) {
      if (std::isnan(to_[i])) now[i] = present[i];
    }
  }
  property_.Set(now);
}

// ---- a path

PathRun::PathRun(const TweenOwner& owner, Property place, std::vector<Vec2> points, bool smooth)
    : TweenRun(owner), place_(place), points_(std::move(points)), smooth_(smooth) {}

void PathRun::Begin() {
  const Vec2 start = Unpack<Vec2>(place_.Get());
  if (relative) {
    for (Vec2& point : points_) point += start;
  }
  points_.insert(points_.begin(), start);
  if (points_.size() == 1) points_.push_back(start);
  if (smooth_) Subdivide();
  distances_ = {0};
  for (size_t i = 1; i < points_.size(); ++i) {
    distances_.push_back(distances_.back() + (points_[i] - points_[i - 1]).Length());
  }
}

// Replaces each piece of a Catmull-Rom curve with ten short lines.
void PathRun::Subdivide() {
  constexpr int kPieces = 10;
  const std::vector<Vec2> corners = std::exchange(points_, {points_.front()});
  const auto corner = [&](size_t i, int by) {
    return corners[std::clamp<ptrdiff_t>(static_cast<ptrdiff_t>(i) + by, 0, std::ssize(corners) - 1)];
  };
  for (size_t i = 0; i + 1 < corners.size(); ++i) {
    const Vec2 before = corner(i, -1), from = corner(i, 0), to = corner(i, 1), after = corner(i, 2);
    for (int piece = 1; piece <= kPieces; ++piece) {
      const float t = static_cast<float>(piece) / kPieces;
      points_.push_back((from * 2 + (to - before) * t + (before * 2 - from * 5 + to * 4 - after) * (t * t) +
                         (from * 3 - before - to * 3 + after) * (t * t * t)) *
                        0.5f);
    }
  }
}

void PathRun::Show(int, float part) {
  const float distance = part * distances_.back();
  const auto next = std::upper_bound(distances_.begin(), distances_.end(), distance);
  const size_t to = std::clamp<size_t>(static_cast<size_t>(next - distances_.begin()), 1, distances_.size() - 1);
  const float piece = distances_[to] - distances_[to - 1];
  const float along = piece > 0 ? (distance - distances_[to - 1]) / piece : 1;
  place_.Set(Pack(Mix(points_[to - 1], points_[to], along)));
}

// ---- a hop

JumpRun::JumpRun(const TweenOwner& owner, Property place, Vec2 goal, float height)
    : TweenRun(owner), place_(place), to_(goal), height_(height) {
  ease = Ease::Linear;
}

void JumpRun::Show(int, float part) {
  place_.Set(Pack(Mix(from_, to_, part) + Vec2{0, height_ * 4 * part * (1 - part)}));
}

// ---- a shake

ShakeRun::ShakeRun(const TweenOwner& owner, Property place, float strength, int jolts, float randomness)
    : TweenRun(owner), place_(place) {
  ease = Ease::Linear;
  Random& random = Random::Instance();
  float direction = random.Range(0.0f, 360.0f);
  jolts_.push_back({});
  for (int i = 1; i < jolts; ++i) {
    direction += 180 + random.Range(-randomness, randomness);
    const float reach = strength * static_cast<float>(jolts - i) / static_cast<float>(jolts);
    jolts_.push_back(Matrix::Turned(direction) * Vec2{reach, 0});
  }
  jolts_.push_back({});
}

void ShakeRun::Show(int, float part) {
  const float at = part * static_cast<float>(jolts_.size() - 1);
  const size_t from = std::min(static_cast<size_t>(at), jolts_.size() - 2);
  const Vec2 shift = Mix(jolts_[from], jolts_[from + 1], at - static_cast<float>(from));
  place_.Set(Pack(Unpack<Vec2>(place_.Get()) + shift - std::exchange(shift_, shift)));
}

// ---- a number

void ValueRun::Show(int, float part) {
  set_(part == 1 ? to_ : Mix(from_, to_, part));
}

}  // namespace engine
