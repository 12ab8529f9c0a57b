#pragma once

#include <filesystem>
#include <string>

#include "engine/draw/pixels/Bitmap.h"

namespace engine {

/// How built pictures lie on the disk: no larger than PNG files, and read many times as fast.
std::string PackPicture(const Bitmap& image);
/// Throws when the file is missing or damaged.
Bitmap LoadPicture(const std::filesystem::path& file);

}  // namespace engine
