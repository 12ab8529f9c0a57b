#pragma once

#include <cstdint>
#include <string>
#include <vector>

namespace engine {

/// Loads `variants` saved games after a normal end or a kill, each with damage in one of its files, usually in a single
/// byte, or without that file. Returns every case in which anything was lost.
std::vector<std::string> LostSaves(int variants, uint64_t seed);

}  // namespace engine
