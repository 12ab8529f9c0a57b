#pragma once

#include <string>
#include <vector>

/// Who has just got the first piece selector learns that it also offers other things: until he has asked for some, it
/// shows fixed ones, and then brings what his guests wait for.
namespace game::SelectorLesson {

bool IsDue();
std::vector<std::string> Offer();
/// Of all that orders ask for, what is worth about as much as the table says; "" when they ask for nothing.
std::string AskedForThing();
/// He has asked for others once more.
void Count();

}  // namespace game::SelectorLesson
