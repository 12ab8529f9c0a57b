#pragma once

#include "game/player/Neighbours.h"

namespace game {

void OpenStoreFrom(StoreDoor door);
/// The player can't pay so many: opens the store at its gems, or turns to them where it is open already.
void OpenStoreForGems(int price, const UseDiamondExtParameters& reason);

}  // namespace game
