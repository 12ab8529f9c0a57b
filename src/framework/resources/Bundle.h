#pragma once

#include <filesystem>
#include <vector>

#include "engine/base/files/Files.h"

namespace framework {

/// Makes the folder contain the files of these zip files and nothing else. If several have a file of the same name, the
/// last one counts. Files that have not changed are not written again. Throws engine::ZipError if a zip file is cut
/// off, is too large or would write outside the folder, and if a JSON file in it can't be read.
void UnpackBundles(const std::vector<std::filesystem::path>& bundles, const engine::WritableFolder& to);

}  // namespace framework
