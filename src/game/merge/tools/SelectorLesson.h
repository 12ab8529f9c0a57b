#pragma once

#include <string>
#include <vector>

/// Teaches players with their first piece selector that its offer can be refreshed. Until they have done so, the
/// selector shows fixed items; the refresh then brings an item that guests need.
namespace game::SelectorLesson {

bool CheckIfNeedShowRefreshGuide();
std::vector<std::string> ReplaceMergeItemsInGuide();
/// Returns the item from the current orders that is closest to the value in the table, or "" if there are no orders.
std::string PickNeededItem();
/// Counts a refresh.
void CountRefresh();

}  // namespace game::SelectorLesson
