#pragma once

#include "engine/base/values/Geometry.h"
#include "engine/scene/Component.h"
#include "engine/scene/SceneObject.h"

namespace engine {

/// What a single object asks of the layout around it.
class LayoutHints : public Component {
 public:
  /// If true, the object takes up no space in the layout and stays where it is.
  bool Ignored() const { return ignored_; }
  void SetIgnored(bool ignored) { Change(ignored_, ignored); }
  /// Replaces the preferred size of the object's text, picture or own layout; 0 = not replaced.
  Vec2 Preferred() const { return preferred_; }
  void SetPreferred(Vec2 size) { Change(preferred_, size); }

 private:
  template <class T>
  void Change(T& value, T now) {
    if (value == now) return;
    value = now;
    Object().MarkLayoutDirty();
  }

  bool ignored_ = false;
  Vec2 preferred_;
};

/// Gives its object the preferred size of its content, on the chosen axes.
class SizeFitter : public Component {
 public:
  explicit SizeFitter(bool width = false, bool height = false) : width_(width), height_(height) {}

  bool FitsWidth() const { return width_; }
  bool FitsHeight() const { return height_; }

 private:
  bool width_, height_;
};

/// Makes a list that is filled later grow with its content, while its upper left corner stays in place.
inline void GrowWithContent(SceneObject& list, bool sideways, bool upright) {
  list.Place().MovePivot({0, 1});
  list.Add<SizeFitter>(sideways, upright);
}

}  // namespace engine
