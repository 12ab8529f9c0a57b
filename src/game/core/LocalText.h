#pragma once

#include <string>

#include "engine/base/text/Numbers.h"
#include "framework/language/LocalizationComponent.h"
#include "game/core/GameEntry.h"

namespace game {

/// Returns the text for `key` in the player's language, with `arguments` in its placeholders.
template <class... A>
std::string LocalText(const std::string& key, const A&... arguments) {
  return GameEntry::Localization().GetString(key, arguments...);
}
/// For tables, most of which store their keys as numbers.
inline std::string LocalText(int key) {
  return LocalText(engine::ToText(key));
}

/// Returns a text such as "66%", written as the player's language does.
template <class Number>
std::string PercentText(Number percent) {
  return LocalText("260011", percent);
}

}  // namespace game
