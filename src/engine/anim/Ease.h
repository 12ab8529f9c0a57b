#pragma once

#include <optional>
#include <string_view>
#include <vector>

#include "engine/base/values/Geometry.h"

namespace engine {

/// How a movement speeds up and slows down.
enum class Ease {
  Linear,
  InSine,
  OutSine,
  InOutSine,
  InQuad,
  OutQuad,
  InOutQuad,
  InCubic,
  OutCubic,
  InOutCubic,
  InCircular,
  OutCircular,
  InOutCircular,
  InBack,
  OutBack,
  InOutBack,
  OutElastic,
  Smooth
};

/// Returns how much of the way is done after `part` of the time, both from 0 to 1. Some eases overshoot.
float Eased(Ease ease, float part);
/// Finds an ease by the name that the content uses, such as "outQuad". Returns nothing for an unknown name.
std::optional<Ease> FindEase(std::string_view name);

/// An ease drawn by hand: a smooth curve through points, from left to right.
class EaseCurve {
 public:
  explicit EaseCurve(std::vector<Vec2> points) : points_(std::move(points)) {}
  float At(float part) const;

 private:
  float Slope(size_t point) const;

  std::vector<Vec2> points_;
};

}  // namespace engine
