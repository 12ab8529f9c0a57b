#pragma once

#include <cstdint>
#include <string>
#include <vector>

namespace engine {

/// Takes up a saved game so many times, ended by its player or killed, with damage in one of its files, mostly in a
/// single byte, or without that file. Answers each case in which anything was lost.
std::vector<std::string> LostSaves(int variants, uint64_t seed);

}  // namespace engine
