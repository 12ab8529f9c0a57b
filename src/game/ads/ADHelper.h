#pragma once

#include <string>

#include "framework/outside/Ads.h"

/// Remembers which ad is on the screen. An ad still remembered at the next start was never finished: the game was
/// closed or crashed while it played.
namespace game::ADHelper {

/// What the game waits for: the end of the ad, or also its closing.
enum class Awaited { End, EndAndClose };
void PersistenceAdInfo(const framework::AdUnit& unit, const std::string& placement, Awaited awaited);
/// Notes which network the displayed ad comes from.
void OnShowReplacePlatform(const std::string& network);
void ClearPersistenceAdInfo(bool success);
void ClearPersistenceAdInfoClose();

// Called once at startup: report ads that were never finished or closed
void RecoardIfHasPersistence();
void RecoardIfHasPersistenceClose();

}  // namespace game::ADHelper
