#pragma once

#include "engine/base/values/Geometry.h"
#include "engine/scene/Component.h"
#include "engine/scene/SceneObject.h"

namespace engine {

/// What a single object asks of the layout that it stands in.
class LayoutHints : public Component {
 public:
  /// Takes no place and stays where it is.
  bool Ignored() const { return ignored_; }
  void SetIgnored(bool ignored) { Change(ignored_, ignored); }
  /// Below this it does not shrink.
  Vec2 Least() const { return least_; }
  void SetLeast(Vec2 size) { Change(least_, size); }
  /// In place of the size of its text, picture or own layout; 0 = that size.
  Vec2 Preferred() const { return preferred_; }
  void SetPreferred(Vec2 size) { Change(preferred_, size); }

 private:
  template <class T>
  void Change(T& value, T now) {
    if (value == now) return;
    value = now;
    Object().MarkLayout();
  }

  bool ignored_ = false;
  Vec2 least_, preferred_;
};

/// Gives its object the preferred size of what is in it, on the axes that are switched on.
class SizeFitter : public Component {
 public:
  explicit SizeFitter(bool width = false, bool height = false) : width_(width), height_(height) {}

  bool FitsWidth() const { return width_; }
  bool FitsHeight() const { return height_; }

 private:
  bool width_, height_;
};

/// A list that is filled later: it fits what is in it and keeps its upper left corner.
inline void GrowFromFirst(SceneObject& list, bool sideways, bool upright) {
  Place& place = list.Place();
  const Vec2 low = place.OffsetMin(), high = place.OffsetMax();
  place.SetPivot({0, 1});
  place.SetOffsets(low, high);
  list.Add<SizeFitter>(sideways, upright);
}

}  // namespace engine
