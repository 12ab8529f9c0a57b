#pragma once

#include <string>

#include "engine/draw/pixels/Bitmap.h"

namespace engine {

/// The bytes of a PNG file as other programs expect it, with plain alpha; packed for speed.
std::string ToPng(const Bitmap& image);

}  // namespace engine
