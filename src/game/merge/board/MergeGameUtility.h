#pragma once

/// Rules of the board that many rooms ask for; `rules/` has the others.
namespace game::MergeGameUtility {

/// The player's energy, with that of the energy boxes that wait for him.
int GetPowerTotal();

/// Up to this price in diamonds an ad does as well.
int ItemAdDiamondMax();

}  // namespace game::MergeGameUtility
