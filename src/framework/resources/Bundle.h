#pragma once

#include <filesystem>
#include <vector>

#include "engine/base/files/Files.h"

namespace framework {

/// Has the folder hold what is in these zip files, and nothing else; of two files with one name counts the later. What
/// lies there already stays. Throws engine::ZipError for one that is cut, too large, or would lead out of the folder,
/// and for JSON that can't be read.
void UnpackBundles(const std::vector<std::filesystem::path>& bundles, const engine::OwnFolder& to);

}  // namespace framework
