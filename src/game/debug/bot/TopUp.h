#pragma once

namespace game {

struct DRTaskList;

// Gems and items that the bot gives itself

/// Adds 1000 gems if the player has fewer than that.
void TopUpDiamonds();
/// Adds the items that the task costs.
void GrantTaskItems(const DRTaskList& task);

}  // namespace game
