#pragma once

#include "engine/base/values/Geometry.h"

namespace engine {

class Painter;
class SceneObject;

/// The screen in game pixels: always 1125 x 2436, from the lower left corner, however large the window is.
namespace screen {

constexpr Vec2 kPixels{1125, 2436};
/// Game pixels for one unit of the world, whose centre is the screen's.
constexpr float kPixelsOfUnit = 112.5f;

constexpr Vec2 FromWorld(Vec2 world) {
  return world * kPixelsOfUnit + kPixels / 2;
}
constexpr Vec2 ToWorld(Vec2 pixel) {
  return (pixel - kPixels / 2) / kPixelsOfUnit;
}
/// A point as seen from the object's pivot, in its units; free of rounding, so that an edge that lies on a pixel
/// belongs to exactly one of two neighbours.
Vec2 ToLocal(const SceneObject& object, Vec2 pixel);
Vec2 FromLocal(const SceneObject& object, Vec2 point);

/// From the world to the pixels of a picture of that size, y downwards.
Matrix View(Vec2 target);
/// Everything that shows, back to front, between the painter's `Begin` and the renderer. `beyond`: game pixels that the
/// window has on each side of the screen.
void Draw(Painter& painter, Vec2 beyond = {});

}  // namespace screen
}  // namespace engine
