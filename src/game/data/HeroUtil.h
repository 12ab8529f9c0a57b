#pragma once

#include <string>

#include "game/core/LocalText.h"
#include "game/data/FindRow.h"
#include "game/data/rows/StoryRows.h"

namespace game::HeroUtil {

/// Returns "" for an unknown person.
inline std::string GetNameById(int id) {
  const auto* person = FindRow<DRCharacters>(id);
  return person ? person->CharacDirSysName : "";
}

/// Keys of the texts with the names of all characters. The character's id is added.
enum class Names { Full = 142000, Short = 142100 };

/// Returns the name in the player's language. Characters with a second id for the wardrobe keep their name from the
/// story.
inline std::string GetLocalNameById(int id, Names names = Names::Full) {
  const std::string name = GetNameById(id);
  const auto* person = FindRow<DRCharacters>([&](const DRCharacters& one) { return one.CharacDirSysName == name; });
  return person ? LocalText(static_cast<int>(names) + person->Id) : "";
}

}  // namespace game::HeroUtil
