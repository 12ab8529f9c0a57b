#pragma once

#include <cstdint>
#include <string>

/// Since when, and since which version, this player plays.
namespace game::UserLTManager {

/// The first start is now.
void RecordActivateTime();
/// The day of the first start is day 1.
int LT();
int64_t ActivateSecond();

/// The version of the first start without dots: 22000. -1 for one that is no number.
int GetActivateVersionInt();
/// The set of tables for this player: "_iaa", "_152", "_iaa_207", "" ...
std::string GetDataTableVersion();

}  // namespace game::UserLTManager
