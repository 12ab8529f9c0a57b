#pragma once

#include <memory>
#include <string>
#include <string_view>

#include "engine/base/values/Colour.h"
#include "engine/base/values/Geometry.h"

namespace engine {

enum class Across { Left, Centre, Right };
enum class Upright { Top, Middle, Bottom };

/// How a text looks. Lengths are canvas units.
struct TextStyle {
  std::string font = "Nunito-Black";
  float size = 16;
  /// Smaller than `size`: the text shrinks down to this until it fits its box.
  float smallest = 0;
  /// Distance of two lines for a size of 1.
  float line = 1.2f;
  Colour colour;
  Colour outline = kClear;
  float outlineWidth = 0;
  Colour shadow = kClear;
  Vec2 shadowShift;
  /// Spread of a shadow that lies under letters without outline.
  float shadowBlur = 0;
  Across across = Across::Left;
  Upright upright = Upright::Middle;
  bool wrap = false;

  friend bool operator==(const TextStyle&, const TextStyle&) = default;
};

/// Letters in their places: one layout for measuring and for drawing. `<color=#RRGGBB>`, `<color=#RRGGBBAA>` and
/// `</color>` may nest; every other "<" is text. A tag's colour keeps its own alpha.
class TextLayout {
 public:
  /// Set into a box of that size, whose lower left corner is the origin; what does not fit runs over its edges.
  TextLayout(std::string_view text, const TextStyle& style, Vec2 box);
  TextLayout(TextLayout&&) noexcept;
  TextLayout& operator=(TextLayout&&) noexcept;
  ~TextLayout();

  /// What the letters take, spaces at the ends included.
  Vec2 Size() const;
  /// The size of the letters after shrinking.
  float LetterSize() const;
  int LineCount() const;

  /// Width = min(natural, given), height after wrapping at the given width; no width means no limit.
  static Vec2 PreferredSize(std::string_view text, const TextStyle& style, float width = 0);
  /// How many code points fit into the box.
  static int FittingCount(std::string_view text, const TextStyle& style, Vec2 box);

 private:
  friend class Painter;
  friend class LetterPainter;
  struct Letters;
  std::unique_ptr<Letters> letters_;
};

}  // namespace engine
