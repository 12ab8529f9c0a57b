#pragma once

#include "engine/base/values/Geometry.h"
#include "engine/scene/Component.h"

namespace engine {

/// A layer of the screen: all below it is drawn, and takes pointers, by its order. Any object may get one at run time;
/// it then lies above everything of a lower order, whatever it is a child of, until the canvas is removed.
class Canvas : public Component {
 public:
  explicit Canvas(int order = 0) : order_(order) {}

  int Order() const { return order_; }
  void SetOrder(int order);
  /// Without its own order it is drawn where it stands, like any other child.
  bool OwnOrder() const { return ownOrder_; }
  void SetOwnOrder(bool own);

  /// Makes the object fill the screen in units of its own: `reference` is the size of a screen that it is made for,
  /// `match` says whose side counts, from 0 = width to 1 = height.
  void FitScreen(Vec2 reference, float match = 0);
  /// Game pixels for one unit.
  float ScaleFactor() const;

 private:
  int order_;
  bool ownOrder_ = true;
};

}  // namespace engine
