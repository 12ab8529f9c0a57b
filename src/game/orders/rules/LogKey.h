#pragma once

namespace game {

/// Prefix of testers' log lines about the line of guests, and about orders made from items that the player already has.
inline constexpr auto LogKey = "【Heart Order】：";

}  // namespace game
