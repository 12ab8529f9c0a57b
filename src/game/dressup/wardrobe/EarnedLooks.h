#pragma once

#include <vector>

#include "game/player/profile/CharacterModel.h"

namespace game {

/// What tasks add to the wardrobe, as ids of the table "Wardrobe".
struct EarnedLooks {
  std::vector<int> worn;    ///< looks that the character wears, which the player now owns
  std::vector<int> others;  ///< the other looks, which are now for sale

  /// Returns the looks of these tasks. `look` is what the character wears after them.
  static EarnedLooks Of(const std::vector<int>& taskIds, const CharacterModel& look);
  /// Adds the looks of all finished chapters to the wardrobe. Items that are already there stay as they are.
  static void SendWardrobe();
};

/// Returns the slot of a part of the wardrobe. 0 is the first slot, and also the result for parts without a slot.
int GetWardrobeTypeBySkinType(int part);

}  // namespace game
