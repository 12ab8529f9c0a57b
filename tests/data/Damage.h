#pragma once

#include <cstdint>
#include <filesystem>
#include <string>
#include <vector>

namespace game {

/// What came of reading damaged files.
struct DamageReport {
  int good = 0, refused = 0;
  std::vector<std::string> wrong;  ///< what should never happen, with the file and the number of the variant
};

/// Reads so many variants of the game's data files, each cut, overwritten or grown at random places as a bad disk or a
/// broken download leaves them. Every one must be refused with its error, or give something whole.
DamageReport ReadDamagedFiles(const std::filesystem::path& content, int variants, uint64_t seed);

}  // namespace game
