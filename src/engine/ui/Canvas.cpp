#include "engine/ui/Canvas.h"

#include "engine/scene/SceneObject.h"
#include "engine/ui/Screen.h"
#include "engine/ui/Shown.h"

namespace engine {

void Canvas::SetOrder(int order) {
  if (order == order_) return;
  order_ = order;
  Shown::Instance().Forget();
}

void Canvas::SetOwnOrder(bool own) {
  if (own == ownOrder_) return;
  ownOrder_ = own;
  Shown::Instance().Forget();
}

void Canvas::FitScreen(Vec2 reference, float match) {
  const Vec2 each = screen::kPixels / reference;
  const float factor = std::pow(each.x, 1 - match) * std::pow(each.y, match);
  Place& place = Object().Place();
  place.SetAnchors({0.5f, 0.5f}, {0.5f, 0.5f});
  place.SetPivot({0.5f, 0.5f});
  place.SetSize(screen::kPixels / factor);
  place.SetScale(factor / screen::kPixelsOfUnit);
  place.SetWorld({});
}

float Canvas::ScaleFactor() const {
  return Object().Place().WorldScale().x * screen::kPixelsOfUnit;
}

}  // namespace engine
