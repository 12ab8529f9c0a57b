#pragma once

#include <filesystem>
#include <string>

#include "engine/draw/pixels/Bitmap.h"

namespace engine {

/// Converts a picture to the format of the built content, which is no larger than PNG and many times as fast to read.
std::string PackPicture(const Bitmap& image);
/// Throws if the file is missing or damaged.
Bitmap LoadPicture(const std::filesystem::path& file);

}  // namespace engine
