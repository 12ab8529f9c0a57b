#pragma once

#include <vector>

#include "game/player/profile/CharacterModel.h"

namespace game {

/// What tasks add to the wardrobe, by its rows.
struct EarnedLooks {
  std::vector<int> worn;    ///< the player's own
  std::vector<int> others;  ///< to be bought

  /// Of these tasks, for somebody who looks like that after them.
  static EarnedLooks Of(const std::vector<int>& taskIds, const CharacterModel& look);
  /// Brings the looks of finished chapters there. What it has already stays as it is.
  static void SendWardrobe();
};

/// The slot of a part of the wardrobe; 0 for the first one and for parts without.
int GetWardrobeTypeBySkinType(int part);

}  // namespace game
