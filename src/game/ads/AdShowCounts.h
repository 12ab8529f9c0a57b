#pragma once

// Nothing in the game uses this yet.

#include <string>

/// Counts for each day how often an ad was shown.
namespace game::AdShowCounts {

void SetAdShowCount(const std::string& adId);
int GetAdShownCount(const std::string& adId);

}  // namespace game::AdShowCounts
