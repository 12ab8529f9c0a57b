#pragma once

#include <vector>

#include "engine/draw/TextLayout.h"
#include "engine/draw/text/ShapedText.h"

namespace engine {

/// Letters in their places in the box, whose lower left corner is (0, 0).
struct TextLayout::Letters {
  struct Letter {
    const Face* face;
    const Sprite* emoji;
    uint32_t glyph;
    Vec2 at;
    std::optional<Colour> tint;
  };

  TextStyle style;
  float size;
  int lines;
  Rect covered;  ///< what the lines take
  std::vector<Letter> letters;

  /// How it was last drawn: letters that stand still are sharp, moving ones glide and keep their pixels.
  Matrix lastPlace{0, 0, 0, 0, 0, 0};
  float drawnSize = 0;
};

}  // namespace engine
