#pragma once

#include <cairo.h>

#include <cstdint>
#include <memory>
#include <string>
#include <vector>

#include "builder/Content.h"
#include "engine/draw/pixels/Bitmap.h"

namespace builder {

/// A part of a drawing in its own units, y downwards.
struct Area {
  double x = 0, y = 0, w = 0, h = 0;
};
Json ToJson(const Area& area);

/// Pixels with premultiplied alpha, as 0xAARRGGBB.
struct Image {
  Image() = default;
  Image(int width, int height) : width(width), height(height), pixels(static_cast<size_t>(width) * height) {}

  int width = 0, height = 0;
  std::vector<uint32_t> pixels;
};

struct CairoDeleter {
  void operator()(cairo_t* context) const { cairo_destroy(context); }
  void operator()(cairo_surface_t* surface) const { cairo_surface_destroy(surface); }
};
using Surface = std::unique_ptr<cairo_surface_t, CairoDeleter>;
using Canvas = std::unique_ptr<cairo_t, CairoDeleter>;

/// Cairo's view of an image, which must outlive it.
Surface SurfaceOf(Image& image);
Canvas CanvasOf(Image& image);

/// Draws a picture into a rectangle of the canvas, with smooth scaling.
void Lay(cairo_t* canvas, Image& picture, const Area& where);

struct Crop {
  int x = 0, y = 0, width = 0, height = 0;
};
/// Returns the part of an image that differs from `ground`, with a border of one pixel if there is room. Its width is 0
/// if nothing differs.
Crop Content(const Image& image, uint32_t ground = 0);
Image Cut(const Image& image, const Crop& crop);
/// Returns the widest clear stripe from top to bottom between two parts of a picture. Its width is 0 if there is none.
Crop GapIn(const Image& image);

engine::Bitmap ToBitmap(const Image& image);
Image ToImage(const engine::Bitmap& bitmap);

}  // namespace builder
