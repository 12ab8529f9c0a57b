#pragma once

#include "builder/pictures/Catalogue.h"

namespace builder {

/// Returns the picture at half its width and height.
Image Halved(const Image& image);

// Soft light looks the same when a smaller picture of it is stretched, and then takes much less memory.

/// Returns a picture with as few pixels as it needs to look the same.
Resolution Thinned(Resolution picture);
/// Removes every resolution that looks just like a smaller one. The smallest one must come first.
std::vector<Resolution> Thinned(const std::vector<Resolution>& resolutions);

}  // namespace builder
