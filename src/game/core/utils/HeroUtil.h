#pragma once

#include <string>

#include "game/data/FindRow.h"
#include "game/data/rows/StoryRows.h"

namespace game::HeroUtil {

/// "" for an unknown person.
inline std::string GetNameById(int id) {
  const auto* person = FindRow<DRCharacters>(id);
  return person ? person->CharacDirSysName : "";
}

}  // namespace game::HeroUtil
