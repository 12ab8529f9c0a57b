#pragma once

#include <cstdint>
#include <filesystem>
#include <vector>

#include "engine/draw/pixels/PixelMemory.h"

namespace engine {

/// One point of an image, alpha multiplied in.
struct Pixel {
  uint8_t r, g, b, a;
  friend bool operator==(Pixel, Pixel) = default;
};

/// Pixels in rows, from above.
struct Bitmap {
  int w = 0, h = 0;
  std::vector<Pixel, PixelMemory> pixels;

  Bitmap() = default;
  Bitmap(int w, int h) : w(w), h(h), pixels(static_cast<size_t>(w) * h) {}
  Pixel& At(int x, int y) { return pixels[static_cast<size_t>(y) * w + x]; }
  Pixel At(int x, int y) const { return pixels[static_cast<size_t>(y) * w + x]; }
  bool Empty() const { return pixels.empty(); }
};

/// Reads a PNG or JPEG that comes from elsewhere, with plain alpha. Throws when the file is missing, damaged or too
/// large.
Bitmap LoadForeignPicture(const std::filesystem::path& file);
/// Writes a PNG as other programs expect it, with plain alpha.
void SavePicture(const Bitmap& image, const std::filesystem::path& file);

Bitmap Grey(Bitmap image);
/// White in the shape of the picture.
Bitmap Silhouette(Bitmap image);
/// The picture's shape, white and soft, with a border of `BlurBorder(deviation)` pixels around it.
Bitmap Blurred(const Bitmap& image, float deviation);
int BlurBorder(float deviation);

}  // namespace engine
