#pragma once

/// Rules of the board that many rooms ask for; `rules/` has the others.
namespace game::MergeGameUtility {

/// The player's energy, with that of the energy boxes that wait for him.
int GetPowerTotal();

/// The form that helps a player without energy: free energy for beginners, later an offer.
int AddEnergyForm();

/// Up to this price in diamonds an ad does as well.
int ItemAdDiamondMax();

}  // namespace game::MergeGameUtility
