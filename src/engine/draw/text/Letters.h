#pragma once

#include <vector>

#include "engine/draw/TextLayout.h"
#include "engine/draw/text/ShapedText.h"

namespace engine {

/// The letters of a text, placed in a box whose lower left corner is (0, 0).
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
  Rect covered;  ///< the area that the lines take
  std::vector<Letter> letters;

  /// How the text was last drawn. Letters that stand still are sharp; moving ones glide and keep their images.
  Matrix lastPlace{0, 0, 0, 0, 0, 0};
  float drawnSize = 0;
};

}  // namespace engine
