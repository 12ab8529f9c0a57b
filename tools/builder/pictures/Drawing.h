#pragma once

#include "builder/pictures/Image.h"

namespace builder {

/// A mistake in an SVG text, and where it is.
struct DrawingError : std::runtime_error {
  DrawingError(int line, int column, const std::string& message)
      : std::runtime_error(message), line(line), column(column) {}
  int line, column;
};

struct Pixels {
  double x = 1, y = 1;  ///< pixels per unit
};
/// Draws an SVG text with the view box `view` on the background colour `ground` (0xAARRGGBB). Throws DrawingError.
Image Draw(const std::string& svg, const Area& view, Pixels scale, uint32_t ground = 0);

/// Wraps shapes and their definitions in a complete SVG text.
std::string Compose(const Area& view, std::string_view shapes);

/// A picture without its empty borders, and the area that is left.
struct Trimmed {
  Image image;
  Area area;
};
/// Draws the visible part of some shapes within `most`. If there is none, the picture is one clear pixel.
Trimmed DrawTrimmed(const std::string& shapes, const Area& most, double scale, uint32_t ground = 0);

}  // namespace builder
