#pragma once

#include <optional>
#include <vector>

#include "game/merge/board/rules/Hints.h"

namespace game {

struct DRMergeItem;

/// What the guests at the counter need, to guide the bot.
namespace Wishes {

/// Returns the items that the guests are still waiting for.
std::vector<const DRMergeItem*> Missing();
/// Returns the type of a box that gives a missing item, preferably one that isn't cooling down, or 0.
int WantedBox();
/// Whether a guest is waiting for exactly this item.
bool IsWanted(const Board::Cell& cell);
/// Returns two items to merge, preferably for a guest. Leaves out items that a guest is already waiting for.
std::optional<Hints::Pair> FindPair();

}  // namespace Wishes
}  // namespace game
