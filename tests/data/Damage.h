#pragma once

#include <cstdint>
#include <filesystem>
#include <string>
#include <vector>

namespace game {

/// The result of reading damaged files.
struct DamageReport {
  int good = 0, refused = 0;
  std::vector<std::string> wrong;  ///< results that should never happen, with the file and the number of the variant
};

/// Reads `variants` damaged copies of the game's data files. Each is cut, overwritten or extended at random places, as
/// by a bad disk or a broken download. Every one must either be refused with its error or give complete data.
DamageReport ReadDamagedFiles(const std::filesystem::path& content, int variants, uint64_t seed);

}  // namespace game
