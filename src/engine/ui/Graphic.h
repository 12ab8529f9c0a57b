#pragma once

#include "engine/base/values/Colour.h"
#include "engine/scene/Component.h"
#include "engine/scene/SceneObject.h"

namespace engine {

class Painter;

/// A component that draws something; an object has one at most. Graphics are drawn in tree order within their canvas.
/// They catch the pointer by default, even when fully transparent.
class Graphic : public Component {
 public:
  engine::Colour Colour() const { return colour_; }
  void SetColour(const engine::Colour& colour) { colour_ = colour; }
  float Alpha() const { return colour_.a; }
  void SetAlpha(float alpha) { colour_.a = alpha; }

  /// Whether the pointer stops here or falls through to whatever lies behind.
  bool Catches() const { return catchesPointer_; }
  void SetCatchesPointer(bool catches) { catchesPointer_ = catches; }
  /// Margin around the object's rectangle that also catches the pointer, so that fingers hit small targets.
  const Edges& Reach() const { return reach_; }
  void SetReach(const Edges& reach) { reach_ = reach; }
  /// Called for points within the rectangle and its reach, in the object's units. Override it to let the pointer
  /// through in some places.
  virtual bool Hit(Vec2 /*point*/) const { return true; }

  /// `alpha` is the combined opacity of the groups above.
  virtual void Draw(Painter& painter, float alpha) = 0;
  /// The size a layout gives this graphic if it is free to choose. `width` is the width available; 0 = no limit.
  virtual Vec2 PreferredSize(float /*width*/) const { return {}; }

 protected:
  /// Must be called when the preferred size may have changed.
  void ContentChanged() { Object().MarkLayoutDirty(); }

 private:
  engine::Colour colour_;
  Edges reach_;
  bool catchesPointer_ = true;
};

}  // namespace engine
