#pragma once

#include <optional>

#include "engine/base/values/Geometry.h"

namespace engine {

class Graphic;
class Painter;
class SceneObject;
class Scenery;

/// What a window shows around the screen when it has another shape. Whatever reaches the edge of the screen goes on to
/// that of the window: grounds are mirrored at each edge of the screen, so that any pattern goes on, and stretched
/// where they are too short for that; lists are cut where the window ends; a sheet as wide as the screen that leaves it
/// below lies there, too. A glow around something shines as far as it does. Persons are whole, and fade as they leave.
/// All else keeps to the screen, also what stands in a place only once.
class Surroundings {
 public:
  /// The ways in which something is scrolled: so it goes on beside the screen, or below it.
  struct Scrolling {
    bool sideways = false, upright = false;
    bool operator==(const Scrolling&) const = default;
  };

  /// `beyond`: game pixels on each side of the screen. One at a time; nothing may be cut when it begins and ends.
  Surroundings(Painter& painter, Vec2 beyond);
  ~Surroundings();
  Surroundings(const Surroundings&) = delete;
  Surroundings& operator=(const Surroundings&) = delete;

  /// How what follows is scrolled. Nothing may be cut by masks then.
  void SetScrolling(Scrolling scrolling);
  /// Draws a graphic that no mask cuts, in the order of all, and how it goes on. `whole`: it must not shine through.
  void Draw(Graphic& graphic, float alpha, bool whole) const;

  /// The part of the object's box that a mask on it leaves: where a list goes on, an edge of the screen cuts nothing.
  static Rect RoomOf(const SceneObject& list, Scrolling scrolling);
  /// Where on the screen a finger beside it touches that graphic; none where it does not go on.
  static std::optional<Vec2> Touched(const Graphic& graphic, Scrolling scrolling, Vec2 pixel);

 private:
  void DrawUncut(Graphic& graphic, float alpha) const;
  void DrawPerson(Graphic& person, float alpha, bool whole) const;
  void DrawBelow(Graphic& sheet, float alpha) const;
  void DrawBeside(Graphic& ground, float alpha) const;
  void DrawRest(Graphic& ground, float alpha, const Rect& frame) const;
  /// How a place that has moved up goes on beside the screen: mirrored at its lower end.
  void DrawBelowEnd(const Scenery& place, float alpha, const Rect& frame, const Matrix& world) const;
  bool Any() const { return beyond_.x > 0 || beyond_.y > 0; }
  void Cut() const;
  /// How much the window shows there.
  float Below() const;

  Painter& painter_;
  Vec2 beyond_;
  Scrolling scrolling_;
};

}  // namespace engine
