/*
 * Encodes a bitmap as a PNG in memory through libpng. ToPng converts one row at a time to straight
 * alpha and passes it on, while libpng hands finished bytes to Append, which collects them in the
 * string that is returned.
 */
#include "engine/draw/pixels/Png.h"

#include <png.h>

#include <algorithm>
#include <stdexcept>
#include <vector>

namespace engine {
namespace {

Pixel WithPlainAlpha(Pixel p) {
  // Without alpha there is no colour to recover, and the division below would be by 0.
  if (p.a == 0) return {};
  // Adding half of alpha rounds to the nearest value: 100 at alpha 128 becomes 25564 / 128 = 199.
  // The limit catches parts that are greater than alpha.
  const auto divided = [&](uint8_t part) { return static_cast<uint8_t>(std::min(255, (part * 255 + p.a / 2) / p.a)); };
  return {divided(p.r), divided(p.g), divided(p.b), p.a};
}

// An error handler of libpng must not return, so this one throws.
[[noreturn]] void Fail(png_structp, png_const_charp message) {
  throw std::runtime_error(message);
}

void Append(png_structp png, png_bytep bytes, size_t count) {
  static_cast<std::string*>(png_get_io_ptr(png))->append(reinterpret_cast<const char*>(bytes), count);
}

}  // namespace

std::string ToPng(const Bitmap& image) {
  constexpr int kLevel = 1;
  std::string bytes;
  png_structp png = png_create_write_struct(PNG_LIBPNG_VER_STRING, nullptr, Fail, nullptr);
  png_infop info = png_create_info_struct(png);
  png_set_write_fn(png, &bytes, Append, nullptr);
  png_set_compression_level(png, kLevel);
  // A fixed filter spares libpng from trying several on each row.
  png_set_filter(png, PNG_FILTER_TYPE_BASE, PNG_FILTER_SUB);
  png_set_IHDR(png, info, static_cast<png_uint_32>(image.w), static_cast<png_uint_32>(image.h), 8, PNG_COLOR_TYPE_RGBA,
               PNG_INTERLACE_NONE, PNG_COMPRESSION_TYPE_DEFAULT, PNG_FILTER_TYPE_DEFAULT);
  png_write_info(png, info);
  std::vector<Pixel> row(static_cast<size_t>(image.w));
  for (int y = 0; y < image.h; ++y) {
    const auto from = image.pixels.begin() + static_cast<ptrdiff_t>(y) * image.w;
    std::transform(from, from + image.w, row.begin(), WithPlainAlpha);
    png_write_row(png, reinterpret_cast<png_const_bytep>(row.data()));
  }
  png_write_end(png, nullptr);
  png_destroy_write_struct(&png, &info);
  return bytes;
}

}  // namespace engine
