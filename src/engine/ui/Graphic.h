#pragma once

#include "engine/base/values/Colour.h"
#include "engine/scene/Component.h"
#include "engine/scene/SceneObject.h"

namespace engine {

class Painter;

/// A component that shows something; an object has one at most. Drawn in tree order inside its canvas; takes pointers
/// unless told otherwise, also when it is fully transparent.
class Graphic : public Component {
 public:
  engine::Colour Colour() const { return colour_; }
  void SetColour(const engine::Colour& colour) { colour_ = colour; }
  float Alpha() const { return colour_.a; }
  void SetAlpha(float alpha) { colour_.a = alpha; }

  /// Whether a pointer is caught here or falls through to what lies below.
  bool Catches() const { return catches_; }
  void SetCatches(bool catches) { catches_ = catches; }
  /// Room around the object's rectangle that also catches, for fingers.
  const Edges& Reach() const { return reach_; }
  void SetReach(const Edges& reach) { reach_ = reach; }
  /// Asked for points inside the rectangle and its reach, in the object's units; a graphic may refuse some.
  virtual bool Hit(Vec2 /*point*/) const { return true; }

  /// `alpha` is what the groups above leave.
  virtual void Draw(Painter& painter, float alpha) = 0;
  /// What a layout gives it when it may choose; `width` 0 = as wide as it likes.
  virtual Vec2 PreferredSize(float /*width*/) const { return {}; }

 protected:
  /// Call when the preferred size may have changed.
  void ContentChanged() { Object().MarkLayout(); }

 private:
  engine::Colour colour_;
  Edges reach_;
  bool catches_ = true;
};

}  // namespace engine
