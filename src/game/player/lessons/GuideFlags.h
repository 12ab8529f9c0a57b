#pragma once

#include <string>

/// Which steps of the guides at the counter are finished. Finished steps are saved at once and never shown again.
namespace game::GuideFlags {

bool CheckIfGuideFinished(const std::string& key);
void SetGuideIsFinished(const std::string& key, bool finished = true);

/// Lets testers play without guides: none starts while they are blocked.
void Block(bool block = true);
bool IsBlocked();

/// Called at every start. Guides that only make sense as a whole start again or end if the player left them halfway.
void Repair();
/// Ends the lesson about the first bucket for good, if its first step is done.
void Offline();

}  // namespace game::GuideFlags
