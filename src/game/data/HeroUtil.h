#pragma once

#include <string>

#include "game/core/LocalText.h"
#include "game/data/FindRow.h"
#include "game/data/rows/StoryRows.h"

namespace game::HeroUtil {

/// "" for an unknown person.
inline std::string GetNameById(int id) {
  const auto* person = FindRow<DRCharacters>(id);
  return person ? person->CharacDirSysName : "";
}

/// The texts with the names of all persons of the story, in their order: in full, and as friends call them.
enum class Names { Full = 142000, Short = 142100 };

/// In the player's language. Whoever has a place of his own in the wardrobe bears his name of the story there.
inline std::string GetLocalNameById(int id, Names names = Names::Full) {
  const std::string name = GetNameById(id);
  const auto* person = FindRow<DRCharacters>([&](const DRCharacters& one) { return one.CharacDirSysName == name; });
  return person ? LocalText(static_cast<int>(names) + person->Id) : "";
}

}  // namespace game::HeroUtil
