#pragma once

#include "builder/pictures/Catalogue.h"

namespace builder {

/// The whole picture with half as many pixels each way.
Image Halved(const Image& image);

// Soft light looks no different when a smaller picture of it is stretched, and costs a part of the memory.

/// The same picture with as few pixels as show it.
Resolution Thinned(Resolution picture);
/// Without those for which a smaller one can stand in; smallest first, as they come.
std::vector<Resolution> Thinned(const std::vector<Resolution>& resolutions);

}  // namespace builder
