#pragma once

#include <memory>
#include <span>
#include <vector>

#include "engine/base/values/Colour.h"
#include "engine/base/values/Geometry.h"
#include "engine/draw/Sprite.h"

namespace engine {

class TextLayout;

enum class Look { Plain, Grey, Silhouette };
enum class Blend { Normal, Additive, Multiply };
enum class FillShape { FromLeft, FromBelow, Ring };

/// How a picture is painted.
struct Paint {
  Colour colour;
  Look look = Look::Plain;
  Blend blend = Blend::Normal;
  /// The part of the picture that is shown, from 0 to 1. A ring begins at the top and runs clockwise.
  float fill = 1;
  FillShape fillShape = FillShape::FromLeft;
  /// Radius of the rounded corners, in the units of the box.
  float radius = 0;
  bool mirrored = false;
  /// The colours for the sprite's marks, in the sprite's order; see Sprite::Marks().
  std::span<const Colour> marks;
};

/// A corner of a triangle: its position in the object's units, and in the sprite from the upper left (0, 0) to the
/// lower right (1, 1).
struct Corner {
  Vec2 position, uv;
  Colour colour;
};

/// Collects everything that a frame shows, from back to front, in as few draw calls as the order allows. Positions are
/// in the units of an object, and `toWorld` converts them to the world.
class Painter {
 public:
  Painter();
  ~Painter();

  /// Begins a frame. `view` converts from the world to the pixels of the target, where y points down.
  void Begin(const Matrix& view, Vec2 pixels);
  /// Applies a transform to the whole world, for everything that is drawn from now on.
  void SetWorld(const Matrix& world);

  /// Stretches a sprite over `box`, in nine slices if it has borders.
  void Draw(const Sprite& sprite, const Matrix& toWorld, const Rect& box, const Paint& paint = {});
  /// Draws the soft shadow of an object that lies on paper: the sprite's shape, blurred and moved, in the units of the
  /// box.
  void DrawShadow(const Sprite& sprite, const Matrix& toWorld, const Rect& box, const Colour& colour, Vec2 shift,
                  float blur);
  /// Fills a rectangle with a gradient from `top` to `low`.
  void Fill(const Matrix& toWorld, const Rect& box, const Colour& top, const Colour& low, float radius = 0);
  /// Draws a text whose box has its lower left corner at (0, 0). `colour` is for letters without a colour tag; outline
  /// and shadow fade with their letter. `alpha` fades everything.
  void Draw(const TextLayout& text, const Matrix& toWorld, const Colour& colour, float alpha = 1);
  /// Draws triangles, each with three corners. Without a sprite they show the colours of their corners.
  void Draw(const Sprite* sprite, const Matrix& toWorld, std::span<const Corner> corners, Blend blend = Blend::Normal);

  /// Clips everything that follows to a rectangle with rounded corners, in addition to the clips already set.
  void PushClip(const Matrix& toWorld, const Rect& box, float radius = 0);
  void PopClip();

  /// Fades everything up to EndFade() as a single picture, so that nothing shines through anything else. Can't be
  /// nested.
  void BeginFade(float alpha);
  void EndFade();

  int DrawCalls() const;

 private:
  void DrawMarks(const Sprite& sprite, const Matrix& toWorld, const Rect& box, const Paint& paint);

  friend class Renderer;
  friend class LetterPainter;
  struct Frame;
  std::unique_ptr<Frame> frame_;
};

}  // namespace engine
