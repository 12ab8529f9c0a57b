#pragma once

#include "game/player/Neighbours.h"

namespace game {

void OpenStoreFrom(StoreDoor door);
/// Called when the player can't pay `price` gems. Opens the store at its gems, or scrolls there if the store is open.
void OpenStoreForGems(int price, const UseDiamondExtParameters& reason);

}  // namespace game
