#pragma once

namespace game {

/// Begins what testers read of the line of guests, and of orders that are made of what lies there already.
inline constexpr auto LogKey = "【Heart Order】：";

}  // namespace game
