#pragma once

#include <string>

#include "engine/base/text/Numbers.h"
#include "engine/base/text/Text.h"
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

/// Returns the text of a table's cell: the translation if it is a key, else the cell as written, in which "\\n" begins
/// a new line.
inline std::string CellText(const std::string& cell) {
  const framework::LocalizationComponent& localization = GameEntry::Localization();
  return localization.Has(cell) ? localization.GetString(cell) : engine::Replace(cell, "\\n", "\n");
}
/// Returns the text of a row that has a column for its key, and another with the text itself for rows without a key.
inline std::string CellText(int key, const std::string& written) {
  return key < 1 ? written : LocalText(key);
}

}  // namespace game
