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
  /// 0 to 1 of the picture; a ring begins at the top and runs with the clock.
  float fill = 1;
  FillShape fillShape = FillShape::FromLeft;
  /// Radius of rounded corners in the units of the box.
  float radius = 0;
  bool mirrored = false;
  /// For a sprite with marks: their colours, in the sprite's order.
  std::span<const Colour> marks;
};

/// A corner of a triangle: place in the units of its matrix, place in the sprite from the upper left (0, 0) to (1, 1).
struct Corner {
  Vec2 at, in;
  Colour colour;
};

/// Collects what one frame shows, back to front, in as few draw calls as the order allows. Everything is given in the
/// units of an object with the matrix that leads from there to the world.
class Painter {
 public:
  Painter();
  ~Painter();

  /// Begins a frame: `view` leads from the world to the pixels of the target, y downwards.
  void Begin(const Matrix& view, Vec2 pixels);
  /// What follows is painted as if the world lay so.
  void SetWorld(const Matrix& world);

  /// Stretched over `box`, in nine slices where the sprite has borders.
  void Draw(const Sprite& sprite, const Matrix& toWorld, const Rect& box, const Paint& paint = {});
  /// The soft shadow that things cast on paper: the sprite's shape, blurred and moved down, in the units of the box.
  void DrawShadow(const Sprite& sprite, const Matrix& toWorld, const Rect& box, const Colour& colour, Vec2 shift,
                  float blur);
  /// A plain rectangle, from one colour above to another below.
  void Fill(const Matrix& toWorld, const Rect& box, const Colour& top, const Colour& low, float radius = 0);
  /// The lower left corner of the text's box lies at (0, 0). `colour` is that of letters without a tag; outline and
  /// shadow fade with each letter. `alpha` fades everything.
  void Draw(const TextLayout& text, const Matrix& toWorld, const Colour& colour, float alpha = 1);
  /// Triangles, three corners each; without a sprite they show their colours.
  void Draw(const Sprite* sprite, const Matrix& toWorld, std::span<const Corner> corners, Blend blend = Blend::Normal);

  /// Cuts all that follows to a rectangle with rounded corners, inside the cuts that already hold.
  void PushClip(const Matrix& toWorld, const Rect& box, float radius = 0);
  void PopClip();

  /// What follows fades as one picture, so that nothing shines through anything. Not one inside another.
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
