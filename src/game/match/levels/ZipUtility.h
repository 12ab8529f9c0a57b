#pragma once

#include <filesystem>
#include <string>
#include <vector>

#include "engine/scene/Routine.h"

/// Packs and unpacks archives of levels. Files that an editor or an operating system has added are left out.
namespace game::ZipUtility {

/// Unpacks an archive among the saved files into a folder there, a few files in each frame. Entries that are damaged
/// are logged and left out. `error` says why nothing was unpacked.
engine::Routine UnzipFile(std::string archive, std::string outputPath, std::string& error);

/// Packs these files, and all files in these folders, into a new archive. Logs an error and returns false if it can't.
bool Zip(const std::vector<std::filesystem::path>& filesAndFolders, const std::filesystem::path& outputPathName);

}  // namespace game::ZipUtility
