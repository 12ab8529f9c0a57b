#pragma once

#include <string>
#include <vector>

/// Rules of the board that many rooms ask for; `rules/` has the others.
namespace game::MergeGameUtility {

/// The player's energy, with that of the energy boxes that wait for him.
int GetPowerTotal();

/// Up to this price in diamonds an ad does as well.
int ItemAdDiamondMax();

/// Whether everything that this order asks for can be handed in, before the order is shown.
bool CheckIsPreOrderDone(const std::vector<std::string>& needs);

}  // namespace game::MergeGameUtility
