#pragma once

#include <string>

#include "engine/draw/pixels/Bitmap.h"

namespace engine {

/// The bytes of a PNG file with the pixels as they are; packed for speed.
std::string ToPng(const Bitmap& image);

}  // namespace engine
