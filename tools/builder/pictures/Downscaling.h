#pragma once

#include "builder/pictures/Catalogue.h"

namespace builder {

/// Returns the picture at half its width and height.
Image Halved(const Image& image);

// Soft light looks the same when a smaller picture of it is stretched, and then takes much less memory.

/// Returns a picture with as few pixels as it needs to look the same.
Resolution Thinned(Resolution picture);
/// The same for a picture in several resolutions, the smallest one first. Removes those that look just like a smaller
/// one.
std::vector<Resolution> Thinned(const std::vector<Resolution>& resolutions);

}  // namespace builder
