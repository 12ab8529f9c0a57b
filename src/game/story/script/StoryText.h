#pragma once

#include <string>

#include "game/core/LocalText.h"

namespace game {

/// Returns the text with that id in the player's language, or `written` if there is no id.
inline std::string StoryText(int id, const std::string& written) {
  return id > 0 ? LocalText(id) : written;
}

}  // namespace game
