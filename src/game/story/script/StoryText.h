#pragma once

#include <string>

#include "game/core/LocalText.h"

namespace game {

/// The text with that number in the player's language; without a number the one that was written down.
inline std::string StoryText(int id, const std::string& written) {
  return id > 0 ? LocalText(id) : written;
}

}  // namespace game
