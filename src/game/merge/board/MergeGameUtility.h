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

/// Lifts a counter of the home page over a dialog: 0 lives, 1 diamonds, 2 coins, 3 the way to the board, 4 level, 5
/// shop.
void HighlightTopBarItem(int sortingOrder, int itemIndex, int formId);

}  // namespace game::MergeGameUtility
