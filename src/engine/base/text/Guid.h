#pragma once

#include <string>

namespace engine {

/// A new id like "1b9d6bcd-bbfd-4b2d-9b5d-ab8dfbbd4bed". Not from the game's source of chance: naming things must not
/// change how a game goes.
std::string NewGuid();

}  // namespace engine
