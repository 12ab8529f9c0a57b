#pragma once

#include <cstdint>
#include <string>

/// When, and with which version, the player first started the game.
namespace game::UserLTManager {

/// Stores the current time as the first start.
void RecordActivateTime();
/// Returns the day since the first start, which is day 1.
int LT();
int64_t ActivateSecond();

/// Returns the version at the first start, or "" until that is recorded.
std::string ActivateVersion();
void RecordActivateVersion(const std::string& version);
/// Returns the version at the first start without dots, such as 22000, or -1 if it is not a number.
int GetActivateVersionInt();
/// Returns the suffix of this player's data tables: "_iaa", "_152", "_iaa_207", "" ...
std::string GetDataTableVersion();

}  // namespace game::UserLTManager
