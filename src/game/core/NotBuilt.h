#pragma once

#include <string_view>

namespace game {

/// Something is asked for by a name that nobody answers to: logged once.
void TellNotBuilt(std::string_view name);

}  // namespace game
