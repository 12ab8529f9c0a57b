#pragma once

#include <filesystem>

#include "engine/draw/pixels/Bitmap.h"

namespace game {

/// How two pictures of the same size differ, when things may stand a little beside their place.
struct PictureDifference {
  double wrongShare = 0;  ///< of all pixels
  engine::Bitmap marked;  ///< our picture, pale, with every wrong pixel in red
};

/// A pixel is right when its colour lies within the colours that the other picture has up to `reach` pixels away, with
/// some tolerance for the noise of JPEG; and the other way round.
PictureDifference Compare(const engine::Bitmap& ours, const engine::Bitmap& wanted, int reach);

/// Reads a PNG or JPEG.
engine::Bitmap ReadPicture(const std::filesystem::path& file);

}  // namespace game
