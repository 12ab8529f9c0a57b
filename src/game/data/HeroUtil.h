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

/// In the player's language. Whoever has a place of his own in the wardrobe bears his name of the story there.
inline std::string GetLocalNameById(int id) {
  constexpr int kNames = 142000;
  const std::string name = GetNameById(id);
  const auto* person = FindRow<DRCharacters>([&](const DRCharacters& one) { return one.CharacDirSysName == name; });
  return person ? LocalText(kNames + person->Id) : "";
}

}  // namespace game::HeroUtil
