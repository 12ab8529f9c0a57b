#pragma once

#include <string>

namespace engine {

/// Returns a new random id like "1b9d6bcd-bbfd-4b2d-9b5d-ab8dfbbd4bed". It doesn't use the game's Random, because
/// creating an id must not change what happens in a game with a fixed seed.
std::string NewGuid();

}  // namespace engine
