#pragma once

#include <vector>

namespace game {

/// What the guests at the counter need, to guide the bot.
namespace Wishes {

/// Picks one of the first two guests who still wait. Returns the type of the box that gives the first item that they
/// lack, or 0.
int GetWantedBoxType();
/// Returns the type of the first item that each guest lacks.
std::vector<int> GetWantedItemTypes();

}  // namespace Wishes
}  // namespace game
