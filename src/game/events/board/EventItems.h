#pragma once

#include <string>
#include <vector>

/// Brings items from the counter to the events on whose boards they belong.
namespace game::EventItems {

/// Called when the player has paid for a tap on a box. Each running event may drop an item onto its own pile; returns
/// the config ids of these items.
std::vector<std::string> AddActivityItem();
/// Puts items that a guest pays onto the pile of their event. Returns false if they belong to no event.
bool AddActivityItemWithConfigId(const std::string& configId, int count, const std::string& orderType);

}  // namespace game::EventItems
