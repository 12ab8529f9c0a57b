#pragma once

#include <optional>

#include "engine/base/values/Geometry.h"

namespace engine {

class Graphic;
class Painter;
class SceneObject;
class Scenery;

/// Fills the window around the screen when the two differ in shape. Whatever reaches the edge of the screen continues
/// to the edge of the window:
///
/// - Backgrounds are mirrored at the edge of the screen, and stretched if they are too short.
/// - Scrolling lists are clipped by the window instead of the screen.
/// - A sheet as wide as the screen that leaves it at the bottom continues below.
/// - Glows are drawn in full, and so are people, who fade as they leave the screen.
///
/// Everything else is clipped to the screen, and so is anything that a room must show only once.
class Surroundings {
 public:
  /// The directions in which something scrolls. It continues beside the screen if it scrolls sideways, and below the
  /// screen if it scrolls up and down.
  struct Scrolling {
    bool sideways = false, upright = false;
    bool operator==(const Scrolling&) const = default;
  };

  /// `beyond`: game pixels that the window shows on each side of the screen. Only one may exist at a time, and no
  /// clipping may be active when it is created or destroyed.
  Surroundings(Painter& painter, Vec2 beyond);
  ~Surroundings();
  Surroundings(const Surroundings&) = delete;
  Surroundings& operator=(const Surroundings&) = delete;

  /// Sets how the graphics that follow scroll. No mask may be active at that moment.
  void SetScrolling(Scrolling scrolling);
  /// Draws a graphic that no mask clips, together with its continuation around the screen. `whole`: a person who fades
  /// does so as a single picture, so that their parts don't show through each other.
  void Draw(Graphic& graphic, float alpha, bool whole) const;

  /// Returns the rectangle to which a mask on this object clips. A list is not clipped at an edge of the screen across
  /// which it continues.
  static Rect ClipBox(const SceneObject& list, Scrolling scrolling);
  /// Whether something that scrolls like that is really there and can be touched. Beside the screen, all else is
  /// scenery.
  static bool IsReal(Scrolling scrolling, Vec2 pixel);
  /// Returns the point at which the graphic may cover a pixel: the pixel itself, or the nearest one on the screen if
  /// the graphic is mirrored there. Returns nothing if the graphic doesn't continue that far.
  static std::optional<Vec2> PointAt(const Graphic& graphic, Scrolling scrolling, Vec2 pixel);

 private:
  void DrawUncut(Graphic& graphic, float alpha) const;
  void DrawPerson(Graphic& person, float alpha, bool whole) const;
  void DrawBelow(Graphic& sheet, float alpha) const;
  void DrawBeside(Graphic& ground, float alpha) const;
  void DrawSides(Graphic& ground, float alpha, const Rect& frame) const;
  /// If a room has moved up, fills the area below it, beside the screen, with its mirror image.
  void DrawBelowEnd(const Scenery& place, float alpha, const Rect& frame, const Matrix& world) const;
  bool Any() const { return beyond_.x > 0 || beyond_.y > 0; }
  void Clip() const;
  /// The height of the window below the screen, in world units.
  float Below() const;

  Painter& painter_;
  Vec2 beyond_;
  Scrolling scrolling_;
};

}  // namespace engine
