#pragma once

#include <filesystem>
#include <map>
#include <string>

/// The files of a folder: their content by relative path.
using FilesByPath = std::map<std::string, std::string>;

/// Returns the files as they were at a single moment, even if a game is writing to the folder.
FilesByPath TakeFiles(const std::filesystem::path& folder);
/// Replaces the folder's content.
void LayFiles(const FilesByPath& files, const std::filesystem::path& folder);
