#pragma once

#include <string>

/// Which steps of the guides at the counter are done. Saved at once, and never shown again.
namespace game::GuideFlags {

bool IsFinished(const std::string& key);
void SetFinished(const std::string& key, bool finished = true);

/// Testers may want to be left alone: no guide begins then.
void Block(bool block = true);
bool IsBlocked();

/// With each start: some guides make sense only as a whole. Those that were left in the middle begin anew, or are over.
void Repair();

}  // namespace game::GuideFlags
