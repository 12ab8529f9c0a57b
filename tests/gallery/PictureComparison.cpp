/*
 * Compares two pictures pixel by pixel but lets each colour wander a little way. For both pictures
 * it works out the lowest and highest value of each channel around every pixel, then checks each
 * picture's own colours against the other's range. Pixels that fail in either direction are
 * counted and painted red.
 */
#include "gallery/PictureComparison.h"

#include <algorithm>
#include <stdexcept>
#include <vector>

namespace game {

namespace {

using engine::Bitmap;
using engine::Pixel;

constexpr int kTolerance = 26;

// The bytes of a picture, each replaced by the lowest or highest value of its colour channel nearby.
using Bytes = std::vector<uint8_t>;

// Looks `reach` steps of `step` bytes to both sides. The ends of neighbouring rows count as neighbours.
template <class Pick>
Bytes Spread(const Bytes& bytes, size_t step, int reach, Pick pick) {
  Bytes spread = bytes;
  for (int i = 1; i <= reach; ++i) {
    const size_t way = step * i;
    for (size_t at = way; at < bytes.size(); ++at) {
      // Takes the neighbour from the untouched bytes, so that a value travels no further than the
      // reach allows.
      spread[at] = pick(spread[at], bytes[at - way]);
      spread[at - way] = pick(spread[at - way], bytes[at]);
    }
  }
  return spread;
}

struct ColoursAround {
  Bytes own, least, most;

  ColoursAround(const Bitmap& picture, int reach) {
    const auto* first = reinterpret_cast<const uint8_t*>(picture.pixels.data());
    own.assign(first, first + picture.pixels.size() * sizeof(Pixel));
    const auto around = [&](auto pick) {
      // First along the rows, then along the columns, which covers a square. A reach of 2 looks at
      // 5 by 5 pixels.
      return Spread(Spread(own, sizeof(Pixel), reach, pick), sizeof(Pixel) * picture.w, reach, pick);
    };
    least = around([](uint8_t a, uint8_t b) { return std::min(a, b); });
    most = around([](uint8_t a, uint8_t b) { return std::max(a, b); });
  }

  bool Have(const ColoursAround& other, size_t pixel) const {
    for (size_t at = pixel * sizeof(Pixel); at < (pixel + 1) * sizeof(Pixel); ++at) {
      if (other.own[at] + kTolerance < least[at] || other.own[at] > most[at] + kTolerance) return false;
    }
    return true;
  }
};

Pixel Pale(Pixel pixel) {
  // Ranges from 170 for black to 170 + 765 / 9 = 255 for white, so it fits into a byte.
  const auto pale = static_cast<uint8_t>(170 + (pixel.r + pixel.g + pixel.b) / 9);
  return {pale, pale, pale, 255};
}

}  // namespace

PictureDifference Compare(const Bitmap& ours, const Bitmap& wanted, int reach) {
  if (ours.w != wanted.w || ours.h != wanted.h) throw std::invalid_argument("the pictures have different sizes");
  const ColoursAround inOurs(ours, reach), inWanted(wanted, reach);
  PictureDifference difference{0, Bitmap(ours.w, ours.h)};
  int wrong = 0;
  for (size_t i = 0; i < ours.pixels.size(); ++i) {
    // A thin line that only the wanted picture has can pass the first check, as the background in
    // ours is also within reach there. The second check finds it.
    const bool right = inWanted.Have(inOurs, i) && inOurs.Have(inWanted, i);
    difference.marked.pixels[i] = right ? Pale(ours.pixels[i]) : Pixel{220, 0, 0, 255};
    wrong += !right;
  }
  difference.wrongShare = static_cast<double>(wrong) / static_cast<double>(ours.pixels.size());
  return difference;
}

}  // namespace game
