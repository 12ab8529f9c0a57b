#pragma once

#include <string>

namespace game {

/// Returns "1/2", in green if there is enough and in red if there is not.
std::string HeldOfNeeded(int held, int needed);

}  // namespace game
