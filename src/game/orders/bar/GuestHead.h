#pragma once

#include <string>

#include "engine/ui/graphics/Image.h"

namespace game {

/// Shows who is there. Some are drawn from the waist up: they step closer, so that all faces look over the card's edge.
void ShowGuest(engine::Image& head, const std::string& picture);

}  // namespace game
