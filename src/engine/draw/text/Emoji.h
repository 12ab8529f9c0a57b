#pragma once

#include <functional>
#include <string>
#include <string_view>

#include "engine/draw/Sprite.h"

namespace engine {

/// The code ("1f44b-1f3fd") of the picture that the letters at `i` stand for, among those that `exists`, and how many
/// letters it takes; "" for plain letters.
std::string FindEmojiCode(std::u32string_view letters, size_t i, size_t& length,
                          const std::function<bool(const std::string& code)>& exists);
/// The picture `emoji/CODE` that the letters at `i` stand for, and how many letters it takes; none for plain letters.
const Sprite* FindEmoji(std::u32string_view letters, size_t i, size_t& length);

}  // namespace engine
