#pragma once

#include <memory>
#include <string>
#include <string_view>

#include "engine/base/values/Colour.h"
#include "engine/base/values/Geometry.h"

namespace engine {

enum class Across { Left, Centre, Right };
enum class Upright { Top, Middle, Bottom };

/// How a text looks. All lengths are in canvas units.
struct TextStyle {
  std::string font = "Nunito-Black";
  float size = 16;
  /// The size down to which the text shrinks until it fits its box; 0 = it never shrinks.
  float smallest = 0;
  /// The distance between two lines, as a multiple of `size`.
  float line = 1.2f;
  Colour colour;
  Colour outline = kClear;
  float outlineWidth = 0;
  Colour shadow = kClear;
  Vec2 shadowShift;
  /// How blurred the shadow is under letters without an outline.
  float shadowBlur = 0;
  Across across = Across::Left;
  Upright upright = Upright::Middle;
  bool wrap = false;

  friend bool operator==(const TextStyle&, const TextStyle&) = default;
};

/// A text whose letters have been placed, for measuring as well as for drawing. `<color=#RRGGBB>`, `<color=#RRGGBBAA>`
/// and `</color>` may be nested; every other "<" is plain text. The colour of a tag keeps its own alpha.
class TextLayout {
 public:
  /// Places the text in a box of that size, whose lower left corner is the origin. What doesn't fit runs over the
  /// edges.
  TextLayout(std::string_view text, const TextStyle& style, Vec2 box);
  TextLayout(TextLayout&&) noexcept;
  TextLayout& operator=(TextLayout&&) noexcept;
  ~TextLayout();

  /// The size of the text, including spaces at its ends.
  Vec2 Size() const;
  /// The size of the letters after any shrinking.
  float LetterSize() const;
  int LineCount() const;

  /// Returns the size that the text would like to have. If a `width` is given, it is no wider, and wraps there.
  static Vec2 PreferredSize(std::string_view text, const TextStyle& style, float width = 0);
  /// Returns how many code points fit into the box.
  static int FittingCount(std::string_view text, const TextStyle& style, Vec2 box);

 private:
  friend class Painter;
  friend class LetterPainter;
  struct Letters;
  std::unique_ptr<Letters> letters_;
};

}  // namespace engine
