#include "builder/pictures/Downscaling.h"

#include <algorithm>
#include <cmath>
#include <cstdlib>
#include <utility>

namespace builder {

namespace {

// Largest difference between two pixels, out of 255, that nobody notices: as much as at the edge of a pale sunbeam.
constexpr int kMaxInvisibleDifference = 16;
constexpr int kSmallestSide = 16;
constexpr int kParts[] = {0, 8, 16, 24};

int Part(uint32_t pixel, int shift) {
  return static_cast<int>(pixel >> shift & 0xFF);
}

// Finds the two pixels of a smaller picture between which a pixel of the stretched one lies.
struct Between {
  Between(int at, int stretched, int size) {
    const float place = (static_cast<float>(at) + 0.5f) * static_cast<float>(size) / static_cast<float>(stretched);
    const float first = std::clamp(place - 0.5f, 0.0f, static_cast<float>(size - 1));
    from = static_cast<int>(first);
    to = std::min(from + 1, size - 1);
    part = first - static_cast<float>(from);
  }
  float Mix(int a, int b) const { return static_cast<float>(a) + static_cast<float>(b - a) * part; }

  int from, to;
  float part;
};

bool LooksLike(const Image& image, const Image& small) {
  std::vector<Between> columns;
  for (int x = 0; x < image.width; ++x) columns.emplace_back(x, image.width, small.width);
  for (int y = 0; y < image.height; ++y) {
    const Between row(y, image.height, small.height);
    const uint32_t* above = &small.pixels[static_cast<size_t>(row.from) * small.width];
    const uint32_t* below = &small.pixels[static_cast<size_t>(row.to) * small.width];
    for (int x = 0; x < image.width; ++x) {
      const Between& column = columns[static_cast<size_t>(x)];
      const uint32_t wanted = image.pixels[static_cast<size_t>(y) * image.width + x];
      for (const int shift : kParts) {
        const float high = column.Mix(Part(above[column.from], shift), Part(above[column.to], shift));
        const float low = column.Mix(Part(below[column.from], shift), Part(below[column.to], shift));
        const float seen = high + (low - high) * row.part;
        if (std::abs(seen - static_cast<float>(Part(wanted, shift))) > kMaxInvisibleDifference) return false;
      }
    }
  }
  return true;
}

}  // namespace

Image Halved(const Image& image) {
  Image half((image.width + 1) / 2, (image.height + 1) / 2);
  for (int y = 0; y < half.height; ++y) {
    const uint32_t* above = &image.pixels[static_cast<size_t>(2 * y) * image.width];
    const uint32_t* below = 2 * y + 1 < image.height ? above + image.width : above;
    for (int x = 0; x < half.width; ++x) {
      const int left = 2 * x, right = std::min(left + 1, image.width - 1);
      uint32_t& pixel = half.pixels[static_cast<size_t>(y) * half.width + x];
      for (const int shift : kParts) {
        const int sum =
            Part(above[left], shift) + Part(above[right], shift) + Part(below[left], shift) + Part(below[right], shift);
        pixel |= static_cast<uint32_t>((sum + 2) / 4) << shift;
      }
    }
  }
  return half;
}

Resolution Thinned(Resolution picture) {
  const Image whole = picture.image;
  while (std::min(picture.image.width, picture.image.height) >= 2 * kSmallestSide) {
    Image half = Halved(picture.image);
    if (!LooksLike(whole, half)) break;
    picture = {picture.scale / 2, std::move(half)};
  }
  return picture;
}

std::vector<Resolution> Thinned(const std::vector<Resolution>& resolutions) {
  std::vector<Resolution> kept;
  for (const Resolution& next : resolutions) {
    if (kept.empty()) {
      kept.push_back(Thinned(next));
    } else if (!LooksLike(next.image, kept.back().image)) {
      kept.push_back(next);
    }
  }
  return kept;
}

}  // namespace builder
