#pragma once

#include <string_view>

#include "engine/draw/Sprite.h"

namespace engine {

/// The picture `emoji/CODE` that the letters at `i` stand for, and how many letters it takes; none for plain letters.
const Sprite* FindEmoji(std::u32string_view letters, size_t i, size_t& length);

}  // namespace engine
