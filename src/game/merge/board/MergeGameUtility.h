#pragma once

#include <string>

#include "game/shop/StoreSource.h"

/// Rules of the board that many rooms ask for; `rules/` has the others.
namespace game::MergeGameUtility {

/// The player's energy, with that of the energy boxes that wait for him.
int GetPowerTotal();

/// Helps a player without energy: a present for beginners, later offers. `boxId` is the box that asked.
void ShowAddEnergyDialog(StoreSource source, const std::string& boxId);

/// Up to this price in diamonds an ad does as well.
int ItemAdDiamondMax();

}  // namespace game::MergeGameUtility
