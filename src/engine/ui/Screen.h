#pragma once

#include "engine/base/values/Geometry.h"

namespace engine {

class Painter;
class SceneObject;

/// The screen in game pixels. It is always 1125 x 2436, with (0, 0) in the lower left corner, however large the window
/// is.
namespace screen {

constexpr Vec2 kPixels{1125, 2436};
/// Game pixels per world unit. The world's origin is the centre of the screen.
constexpr float kPixelsOfUnit = 112.5f;

constexpr Vec2 FromWorld(Vec2 world) {
  return world * kPixelsOfUnit + kPixels / 2;
}
constexpr Vec2 ToWorld(Vec2 pixel) {
  return (pixel - kPixels / 2) / kPixelsOfUnit;
}
/// Converts a pixel to the object's own coordinates, relative to its pivot. Rounding errors are removed, so an edge
/// that lies on a pixel belongs to exactly one of two neighbours.
Vec2 ToLocal(const SceneObject& object, Vec2 pixel);
Vec2 FromLocal(const SceneObject& object, Vec2 point);

/// Returns the transform from the world to the pixels of a picture of that size, where y points down.
Matrix View(Vec2 target);
/// Draws everything that is shown, from back to front. Call it after Painter::Begin(). `beyond`: game pixels that the
/// window shows on each side of the screen.
void Draw(Painter& painter, Vec2 beyond = {});

}  // namespace screen
}  // namespace engine
