#pragma once

#include <optional>
#include <string_view>
#include <vector>

#include "engine/base/values/Geometry.h"

namespace engine {

/// How a movement spreads over its time.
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

/// 0 to 1 of the time becomes 0 to 1 of the way; some overshoot.
float Eased(Ease ease, float part);
/// "outQuad" as content writes it; none for a name that does not exist.
std::optional<Ease> FindEase(std::string_view name);

/// An ease drawn by hand: smooth through its points, from left to right.
class EaseCurve {
 public:
  explicit EaseCurve(std::vector<Vec2> points) : points_(std::move(points)) {}
  float At(float part) const;

 private:
  float Slope(size_t point) const;

  std::vector<Vec2> points_;
};

}  // namespace engine
