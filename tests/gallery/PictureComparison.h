#pragma once

#include "engine/draw/pixels/Bitmap.h"

namespace game {

/// The difference between two pictures of the same size, in which objects may be slightly out of place.
struct PictureDifference {
  double wrongShare = 0;  ///< share of all pixels
  engine::Bitmap marked;  ///< a pale copy of our picture, with every wrong pixel in red
};

/// A pixel is right if its colour lies within the range of colours that the other picture has up to `reach` pixels
/// away, and the other way round. Allows for the noise of JPEG.
PictureDifference Compare(const engine::Bitmap& ours, const engine::Bitmap& wanted, int reach);

}  // namespace game
