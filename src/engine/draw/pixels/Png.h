#pragma once

#include <string>

#include "engine/draw/pixels/Bitmap.h"

namespace engine {

/// Returns the bytes of a PNG file for other programs, with straight alpha. Compressed for speed rather than size.
std::string ToPng(const Bitmap& image);

}  // namespace engine
