#include "builder/pictures/Image.h"

#include <algorithm>
#include <cmath>

namespace builder {

namespace {

double Rounded(double value) {
  return std::round(value * 1000) / 1000;
}

}  // namespace

Json ToJson(const Area& area) {
  return {Rounded(area.x), Rounded(area.y), Rounded(area.w), Rounded(area.h)};
}

Surface SurfaceOf(Image& image) {
  return Surface(cairo_image_surface_create_for_data(reinterpret_cast<unsigned char*>(image.pixels.data()),
                                                     CAIRO_FORMAT_ARGB32, image.width, image.height, image.width * 4));
}

Canvas CanvasOf(Image& image) {
  return Canvas(cairo_create(SurfaceOf(image).get()));
}

void Lay(cairo_t* canvas, Image& picture, const Area& where) {
  const Surface surface = SurfaceOf(picture);
  cairo_save(canvas);
  cairo_translate(canvas, where.x, where.y);
  cairo_scale(canvas, where.w / picture.width, where.h / picture.height);
  cairo_set_source_surface(canvas, surface.get(), 0, 0);
  cairo_pattern_set_filter(cairo_get_source(canvas), CAIRO_FILTER_BEST);
  cairo_paint(canvas);
  cairo_restore(canvas);
}

Crop Content(const Image& image, uint32_t ground) {
  int left = image.width, top = image.height, right = -1, bottom = -1;
  for (int y = 0; y < image.height; ++y) {
    const auto row = image.pixels.begin() + static_cast<ptrdiff_t>(y) * image.width, end = row + image.width;
    const auto differs = [ground](uint32_t pixel) { return pixel != ground; };
    const auto first = std::find_if(row, end, differs);
    if (first == end) continue;
    const auto last = std::find_if(std::make_reverse_iterator(end), std::make_reverse_iterator(first), differs).base();
    left = std::min(left, static_cast<int>(first - row));
    right = std::max(right, static_cast<int>(last - row) - 1);
    top = std::min(top, y);
    bottom = y;
  }
  if (right < 0) return {};
  left = std::max(left - 1, 0), top = std::max(top - 1, 0);
  right = std::min(right + 1, image.width - 1), bottom = std::min(bottom + 1, image.height - 1);
  return {left, top, right - left + 1, bottom - top + 1};
}

Image Cut(const Image& image, const Crop& crop) {
  Image part(crop.width, crop.height);
  for (int y = 0; y < crop.height; ++y) {
    const auto row = image.pixels.begin() + static_cast<ptrdiff_t>(crop.y + y) * image.width + crop.x;
    std::copy_n(row, crop.width, part.pixels.begin() + static_cast<ptrdiff_t>(y) * crop.width);
  }
  return part;
}

Crop GapIn(const Image& image) {
  constexpr uint32_t kHardlySeen = 8;
  const auto isClear = [&image](int x) {
    for (int y = 0; y < image.height; ++y) {
      if (image.pixels[static_cast<size_t>(y) * image.width + x] >> 24 > kHardlySeen) return false;
    }
    return true;
  };
  Crop gap{0, 0, 0, image.height};
  int seen = -1;  // the last column with something in it
  for (int x = 0; x < image.width; ++x) {
    if (isClear(x)) continue;
    if (seen >= 0 && x - seen - 1 > gap.width) gap.x = seen + 1, gap.width = x - seen - 1;
    seen = x;
  }
  return gap;
}

engine::Bitmap ToBitmap(const Image& image) {
  engine::Bitmap bitmap(image.width, image.height);
  std::transform(image.pixels.begin(), image.pixels.end(), bitmap.pixels.begin(), [](uint32_t pixel) {
    const auto part = [pixel](int shift) { return static_cast<uint8_t>(pixel >> shift); };
    return engine::Pixel{part(16), part(8), part(0), part(24)};
  });
  return bitmap;
}

Image ToImage(const engine::Bitmap& bitmap) {
  Image image(bitmap.w, bitmap.h);
  std::transform(bitmap.pixels.begin(), bitmap.pixels.end(), image.pixels.begin(), [](engine::Pixel pixel) {
    return uint32_t{pixel.a} << 24 | uint32_t{pixel.r} << 16 | uint32_t{pixel.g} << 8 | pixel.b;
  });
  return image;
}

}  // namespace builder
