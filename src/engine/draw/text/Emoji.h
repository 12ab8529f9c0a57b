#pragma once

#include <functional>
#include <string>
#include <string_view>

#include "engine/draw/Sprite.h"

namespace engine {

/// Returns the code ("1f44b-1f3fd") of the emoji that begins at letter `i`, if `exists` accepts it. `length` becomes
/// the number of letters that it takes. Returns "" for plain letters.
std::string FindEmojiCode(std::u32string_view letters, size_t i, size_t& length,
                          const std::function<bool(const std::string& code)>& exists);
/// Returns the picture `emoji/CODE` of the emoji that begins at letter `i`, or nullptr for plain letters. `length`
/// becomes the number of letters that it takes.
const Sprite* FindEmoji(std::u32string_view letters, size_t i, size_t& length);

}  // namespace engine
