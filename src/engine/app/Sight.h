#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "engine/base/values/Geometry.h"

namespace engine {

class SceneObject;

/// The screen as people read it off a picture: 375 x 812, from the upper left.
namespace picture {

constexpr Vec2 kSize{375, 812};
Vec2 ToPixel(Vec2 point);
Vec2 FromPixel(Vec2 pixel);

}  // namespace picture

/// An object that can be seen, and the part of its rectangle that shows, as in a picture: `x`, `y` is the upper left.
struct Sight {
  SceneObject* object;
  Rect box;
};

/// Whether a tap on it does something, if a finger gets there.
bool TakesTaps(const SceneObject& object);

/// All that can be seen now, in tree order.
std::vector<Sight> LookAround();
/// Those with that name, or whose path ends with it.
std::vector<Sight> LookFor(std::string_view name);

/// One object a line, as JSON: name, path, rectangle, text, picture, and whether it takes taps.
std::string DescribeSights();

}  // namespace engine
