#pragma once

#include <string>

#include "framework/outside/Ads.h"

/// Remembers which ad is on the screen. What is still remembered at the next start never came back: the game was closed
/// or fell over during the ad.
namespace game::ADHelper {

/// Both an ad's reward or end and its closing are waited for; of some ads only the first.
enum class Awaited { End, EndAndClose };
void PersistenceAdInfo(const framework::AdUnit& unit, const std::string& placement, Awaited awaited);
/// It is on the screen, and comes from that network.
void OnShowReplacePlatform(const std::string& network);
void ClearPersistenceAdInfo(bool success);
void ClearPersistenceAdInfoClose();

// Once, when the game starts: tell the records what never came back
void RecoardIfHasPersistence();
void RecoardIfHasPersistenceClose();

}  // namespace game::ADHelper
