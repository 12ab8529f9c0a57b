#pragma once

// Nothing in the game uses this yet.

#include <string>
#include <string_view>
#include <vector>

#include "engine/base/files/Files.h"

/// Finds files that are named by numbers, such as levels. Names are without their ending.
namespace game::FileUtils {

/// Returns the names of all files there, by their number. Other names count as 0.
std::vector<std::string> SortDirFile(const engine::Folder& dir);
/// Returns "" if there are no files, like the next two.
std::string GetLastFileInDir(const engine::Folder& dir);
/// Returns the name after `name`, which may be the last one, or the first name of all if `name` is unknown.
std::string GetNextFileInDir(const engine::Folder& dir, std::string_view name);
/// The same for the name before it.
std::string GetLastFileNameInDir(const engine::Folder& dir, std::string_view name);

}  // namespace game::FileUtils
