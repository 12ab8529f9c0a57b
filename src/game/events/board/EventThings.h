#pragma once

#include <string>
#include <vector>

/// Things that only live on the boards of events, and how they get there from the counter.
namespace game::EventThings {

/// A box was paid for: each running event may let one fall onto its own pile. Returns their config ids.
std::vector<std::string> Drop();
/// A guest gives some: they come to the pile of their event. False for what belongs to no event.
bool Receive(const std::string& configId, int count, const std::string& orderType);

}  // namespace game::EventThings
