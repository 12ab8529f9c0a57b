#pragma once

#include "builder/pictures/Image.h"

namespace builder {

/// What is wrong with an SVG text, and where.
struct DrawingError : std::runtime_error {
  DrawingError(int line, int column, const std::string& message)
      : std::runtime_error(message), line(line), column(column) {}
  int line, column;
};

struct Pixels {
  double x = 1, y = 1;  ///< for each unit
};
/// Draws an SVG text, whose view box is `view`, on a `ground` (0xAARRGGBB). Throws DrawingError.
Image Draw(const std::string& svg, const Area& view, Pixels scale, uint32_t ground = 0);

/// Shapes, with their definitions among them, as a whole SVG text.
std::string Compose(const Area& view, std::string_view shapes);

/// A picture without its empty borders, and the area that is left.
struct Trimmed {
  Image image;
  Area area;
};
/// Draws what there is of some shapes within `most`; nothing there gives one clear pixel.
Trimmed DrawTrimmed(const std::string& shapes, const Area& most, double scale, uint32_t ground = 0);

}  // namespace builder
