#pragma once

#include <string>

#include "engine/base/text/Numbers.h"
#include "framework/language/LocalizationComponent.h"
#include "game/core/GameEntry.h"

namespace game {

/// The text of that key in the player's language, with the arguments in its places.
template <class... A>
std::string LocalText(const std::string& key, const A&... arguments) {
  return GameEntry::Localization().GetString(key, arguments...);
}
/// Most tables have keys as numbers.
inline std::string LocalText(int key) {
  return LocalText(engine::ToText(key));
}

/// "66%", as the player's language writes it.
template <class Number>
std::string PercentText(Number percent) {
  return LocalText("260011", percent);
}

}  // namespace game
