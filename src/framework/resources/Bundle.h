#pragma once

#include <string>
#include <unordered_map>

namespace framework {

/// The files in a zip by their names. Entries that would lead out of it, and what is too large, are refused; a file
/// that can't be read gives none. Both are logged.
std::unordered_map<std::string, std::string> ReadBundle(const std::string& file);

/// "" where there is no such file.
std::string ReadFile(const std::string& file);

}  // namespace framework
