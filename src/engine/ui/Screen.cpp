#include "engine/ui/Screen.h"

#include "engine/scene/SceneObject.h"
#include "engine/ui/Shown.h"

namespace engine::screen {

Vec2 ToLocal(const SceneObject& object, Vec2 pixel) {
  constexpr float kStepsPerUnit = 512;
  const Vec2 local = object.Place().FromWorld() * ToWorld(pixel) * kStepsPerUnit;
  return Vec2{std::round(local.x), std::round(local.y)} / kStepsPerUnit;
}

Vec2 FromLocal(const SceneObject& object, Vec2 point) {
  return FromWorld(object.Place().ToWorld() * point);
}

Matrix View(Vec2 target) {
  const Vec2 scale = target / kPixels * kPixelsOfUnit;
  return {scale.x, 0, 0, -scale.y, target.x / 2, target.y / 2};
}

void Draw(Painter& painter, Vec2 beyond) {
  Shown::Instance().Draw(painter, beyond);
}

}  // namespace engine::screen
