#pragma once

#include <cstdint>
#include <filesystem>
#include <string>
#include <unordered_map>

namespace framework {

/// The files in a zip by their names. `room` is how many bytes they may still have, and becomes less by theirs. Throws
/// engine::ZipError for one that is cut, too large, or would lead out of its folder.
std::unordered_map<std::string, std::string> ReadBundle(const std::filesystem::path& file, int64_t& room);

}  // namespace framework
