#pragma once

#include <string>

namespace game {

/// "1/2": green when there is enough, red when there is not.
std::string HeldOfNeeded(int held, int needed);

}  // namespace game
