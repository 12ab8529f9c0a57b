/*
 * Reads pictures made by other programs, writes PNG files, and derives grey, white and blurred
 * versions of a bitmap. Loading multiplies the colours by alpha, and the other functions work on
 * pixels in that form. Blurred uses alpha alone: it copies it into a larger field of floats, then
 * blurs rows and columns with the same weights in two passes.
 */
#include "engine/draw/pixels/Bitmap.h"

#include <SDL_image.h>

#include <algorithm>
#include <cmath>
#include <fstream>
#include <memory>
#include <stdexcept>

#include "engine/draw/pixels/Png.h"

namespace engine {
namespace {

using Surface = std::unique_ptr<SDL_Surface, decltype(&SDL_FreeSurface)>;

[[noreturn]] void Fail(const std::filesystem::path& file) {
  throw std::runtime_error(file.string() + ": " + SDL_GetError());
}

// Weights of a Gaussian curve, divided by their sum so that an even area keeps its value. A
// deviation of 2 gives a reach of 6 and thus 13 weights. The deviation must be above 0, as it is a
// divisor.
std::vector<float> Bell(float deviation) {
  const int reach = BlurBorder(deviation);
  std::vector<float> weights;
  float sum = 0;
  for (int i = -reach; i <= reach; ++i) {
    weights.push_back(std::exp(-static_cast<float>(i * i) / (2 * deviation * deviation)));
    sum += weights.back();
  }
  for (float& weight : weights) weight /= sum;
  return weights;
}

// Blurs the rows and transposes the result, so that a second call blurs the columns and transposes it back.
std::vector<float> BlurRowsAndTranspose(const std::vector<float>& from, int w, int h, const std::vector<float>& bell) {
  const int reach = static_cast<int>(bell.size()) / 2;
  std::vector<float> to(from.size());
  for (int y = 0; y < h; ++y) {
    for (int x = 0; x < w; ++x) {
      float sum = 0;
      // Cuts the bell off at the ends of the row, so whatever lies outside counts as 0.
      for (int i = std::max(-reach, -x); i <= std::min(reach, w - 1 - x); ++i)
        sum += from[y * w + x + i] * bell[i + reach];
      to[x * h + y] = sum;
    }
  }
  return to;
}

}  // namespace

Bitmap LoadForeignPicture(const std::filesystem::path& file) {
  const Surface loaded(IMG_Load(file.c_str()), SDL_FreeSurface);
  if (!loaded) Fail(file);
  constexpr int kLongestSide = 4096;  // every driver can show this
  if (std::max(loaded->w, loaded->h) > kLongestSide) throw std::runtime_error(file.string() + ": is too large to show");
  const Surface surface(SDL_ConvertSurfaceFormat(loaded.get(), SDL_PIXELFORMAT_RGBA32, 0), SDL_FreeSurface);
  if (!surface) Fail(file);
  Bitmap image(surface->w, surface->h);
  for (int y = 0; y < image.h; ++y) {
    // Rows of a surface can have padding, so the step to the next one is the pitch in bytes, not
    // the width.
    const auto* row = reinterpret_cast<const Pixel*>(static_cast<const uint8_t*>(surface->pixels) + y * surface->pitch);
    std::copy_n(row, image.w, image.pixels.begin() + static_cast<ptrdiff_t>(y) * image.w);
  }
  for (Pixel& p : image.pixels) {
    // Adding 127 rounds to the nearest value: 200 at alpha 128 becomes 25727 / 255 = 100.
    for (uint8_t* part : {&p.r, &p.g, &p.b}) *part = static_cast<uint8_t>((*part * p.a + 127) / 255);
  }
  return image;
}

void SavePicture(const Bitmap& image, const std::filesystem::path& file) {
  std::ofstream stream(file, std::ios::binary);
  stream << ToPng(image);
  if (!stream.flush()) throw std::runtime_error(file.string() + ": cannot be written");
}

Bitmap Grey(Bitmap image) {
  for (Pixel& p : image.pixels) {
    // The weights add up to 1, so the grey never exceeds the largest part and stays valid for
    // premultiplied alpha.
    p.r = p.g = p.b = static_cast<uint8_t>(std::lround(0.2126f * p.r + 0.7152f * p.g + 0.0722f * p.b));
  }
  return image;
}

Bitmap Silhouette(Bitmap image) {
  for (Pixel& p : image.pixels) p.r = p.g = p.b = p.a;
  return image;
}

int BlurBorder(float deviation) {
  // Beyond three deviations the curve is close to 0. A deviation of 1.5 gives 4.5, rounded up to
  // 5.
  return static_cast<int>(std::ceil(deviation * 3));
}

Bitmap Blurred(const Bitmap& image, float deviation) {
  const int border = BlurBorder(deviation);
  Bitmap blurred(image.w + 2 * border, image.h + 2 * border);
  std::vector<float> shape(blurred.pixels.size());
  for (int y = 0; y < image.h; ++y) {
    for (int x = 0; x < image.w; ++x) shape[(y + border) * blurred.w + x + border] = image.At(x, y).a;
  }
  if (border > 0) {
    const std::vector<float> bell = Bell(deviation);
    // Width and height are swapped for the outer call, because the inner one returns the field
    // transposed.
    shape = BlurRowsAndTranspose(BlurRowsAndTranspose(shape, blurred.w, blurred.h, bell), blurred.h, blurred.w, bell);
  }
  for (size_t i = 0; i < shape.size(); ++i) {
    const auto part = static_cast<uint8_t>(std::lround(shape[i]));
    blurred.pixels[i] = {part, part, part, part};
  }
  return blurred;
}

}  // namespace engine
