#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "engine/base/values/Geometry.h"

namespace engine {

class SceneObject;

/// Coordinates as read off a picture of the screen: 375 x 812, from the upper left.
namespace picture {

constexpr Vec2 kSize{375, 812};
Vec2 ToPixel(Vec2 point);
Vec2 FromPixel(Vec2 pixel);

}  // namespace picture

/// A visible object and the part of its rectangle that shows, in picture coordinates: `x`, `y` is the upper left.
struct VisibleObject {
  SceneObject* object;
  Rect box;
};

/// Whether a tap on the object does something, provided that nothing covers it.
bool TakesTaps(const SceneObject& object);

/// Returns all visible objects in tree order.
std::vector<VisibleObject> VisibleObjects();
/// Returns the visible objects with that name, or whose path ends with it.
std::vector<VisibleObject> FindVisible(std::string_view name);

/// Returns a JSON list with one visible object per line: name, path, rectangle, text, picture, and whether it responds
/// to taps.
std::string DescribeVisibleObjects();

}  // namespace engine
