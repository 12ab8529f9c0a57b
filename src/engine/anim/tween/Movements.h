#pragma once

#include <array>
#include <cstdint>

#include "engine/anim/tween/TweenRun.h"
#include "engine/base/values/Colour.h"
#include "engine/base/values/Geometry.h"

namespace engine {

/// The value of a property, whatever its type.
using Numbers = std::array<float, 4>;
/// In a goal: leaves this axis alone, so that something else can move it.
constexpr float kKeepAxis = std::numeric_limits<float>::quiet_NaN();

constexpr Numbers Pack(float value) {
  return {value};
}
constexpr Numbers Pack(Vec2 value) {
  return {value.x, value.y};
}
constexpr Numbers Pack(const Colour& value) {
  return {value.r, value.g, value.b, value.a};
}
template <class V>
V Unpack(const Numbers& numbers) {
  if constexpr (std::is_same_v<V, Vec2>) {
    return {numbers[0], numbers[1]};
  } else if constexpr (std::is_same_v<V, Colour>) {
    return {numbers[0], numbers[1], numbers[2], numbers[3]};
  } else {
    return static_cast<V>(numbers[0]);
  }
}

/// Reads and writes one property of an object.
struct Property {
  void* target;
  Numbers (*get)(const void* target);
  void (*set)(void* target, const Numbers& value);

  Numbers Get() const { return get(target); }
  void Set(const Numbers& value) const { set(target, value); }
};

/// Changes a property evenly from its present value to the goal.
class PropertyRun final : public TweenRun {
 public:
  PropertyRun(const TweenOwner& owner, Property property, const Numbers& goal);

 private:
  void Begin() override;
  void Show(int leg, float part) override;

  Property property_;
  Numbers from_{}, to_;
  bool keepsAxis_;
};

/// Moves along a line through points, at an even pace.
class PathRun final : public TweenRun {
 public:
  PathRun(const TweenOwner& owner, Property place, std::vector<Vec2> points, bool smooth);

 private:
  void Begin() override;
  void Show(int leg, float part) override;
  void Subdivide();

  Property place_;
  std::vector<Vec2> points_;
  bool smooth_;
  /// The distance of each point along the line.
  std::vector<float> distances_;
};

/// Moves straight to the goal, with one hop on the way.
class JumpRun final : public TweenRun {
 public:
  JumpRun(const TweenOwner& owner, Property place, Vec2 goal, float height);

 private:
  void Begin() override { from_ = Unpack<Vec2>(place_.Get()); }
  void Show(int leg, float part) override;

  Property place_;
  Vec2 from_, to_;
  float height_;
};

/// Shakes an object around its present place, so that it ends where it began even if two shakes overlap.
class ShakeRun final : public TweenRun {
 public:
  ShakeRun(const TweenOwner& owner, Property place, float strength, int jolts, float randomness);

 private:
  void Show(int leg, float part) override;

  Property place_;
  std::vector<Vec2> jolts_;
  Vec2 shift_;
};

/// Passes a running number to a function.
class ValueRun final : public TweenRun {
 public:
  ValueRun(const TweenOwner& owner, float from, float to, std::function<void(float)> set)
      : TweenRun(owner), from_(from), to_(to), set_(std::move(set)) {}

 private:
  void Show(int leg, float part) override;

  float from_, to_;
  std::function<void(float)> set_;
};

}  // namespace engine
