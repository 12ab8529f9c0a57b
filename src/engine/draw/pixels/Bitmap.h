#pragma once

#include <cstdint>
#include <filesystem>
#include <vector>

#include "engine/draw/pixels/PixelMemory.h"

namespace engine {

/// A pixel with premultiplied alpha.
struct Pixel {
  uint8_t r, g, b, a;
  friend bool operator==(Pixel, Pixel) = default;
};

/// An image, stored in rows from top to bottom.
struct Bitmap {
  int w = 0, h = 0;
  std::vector<Pixel, PixelMemory> pixels;

  Bitmap() = default;
  Bitmap(int w, int h) : w(w), h(h), pixels(static_cast<size_t>(w) * h) {}
  Pixel& At(int x, int y) { return pixels[static_cast<size_t>(y) * w + x]; }
  Pixel At(int x, int y) const { return pixels[static_cast<size_t>(y) * w + x]; }
  bool Empty() const { return pixels.empty(); }
};

/// Reads a PNG or JPEG that was made elsewhere, with straight alpha. Throws if the file is missing, damaged or too
/// large.
Bitmap LoadForeignPicture(const std::filesystem::path& file);
/// Writes a PNG for other programs, with straight alpha.
void SavePicture(const Bitmap& image, const std::filesystem::path& file);

Bitmap Grey(Bitmap image);
/// Returns the shape of the picture in white.
Bitmap Silhouette(Bitmap image);
/// Returns the shape of the picture in white, blurred, with a border of `BlurBorder(deviation)` pixels around it.
Bitmap Blurred(const Bitmap& image, float deviation);
int BlurBorder(float deviation);

}  // namespace engine
