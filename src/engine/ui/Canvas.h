#pragma once

#include "engine/base/values/Geometry.h"
#include "engine/scene/Component.h"

namespace engine {

/// A layer of the screen. The canvas with the highest order is drawn on top and gets the pointer first. An object that
/// gets a canvas at run time lies above everything of a lower order, whatever its parent, until the canvas is removed.
class Canvas : public Component {
 public:
  explicit Canvas(int order = 0) : order_(order) {}

  int Order() const { return order_; }
  void SetOrder(int order);
  /// If false, the canvas is drawn at its place in the tree, like any other child.
  bool OwnOrder() const { return ownOrder_; }
  void SetOwnOrder(bool own);

  /// Makes the object fill the screen, in units of its own. `reference` is the screen size for which it was designed.
  /// `match` blends between fitting the width (0) and fitting the height (1).
  void FitScreen(Vec2 reference, float match = 0);
  /// Game pixels per unit of this canvas.
  float ScaleFactor() const;

 private:
  int order_;
  bool ownOrder_ = true;
};

}  // namespace engine
