#pragma once

#include <filesystem>
#include <map>
#include <string>

/// The files of a folder, with all their bytes, by their paths in it.
using FilesByPath = std::map<std::string, std::string>;

/// As they all were at one moment: a game that still writes there may go on meanwhile.
FilesByPath TakeFiles(const std::filesystem::path& folder);
/// In place of what lies there.
void LayFiles(const FilesByPath& files, const std::filesystem::path& folder);
