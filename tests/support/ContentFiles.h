#pragma once

#include <string>
#include <utility>
#include <vector>

#include "engine/base/files/Files.h"
#include "support/TempFolder.h"

/// Adds files to the content, or replaces them, until the run ends. Files that were already read don't change.
inline void PutContent(const std::vector<std::pair<std::string, std::string>>& files) {
  static engine::PerRun<TempFolder> folder;
  const engine::WritableFolder newer(folder->Path());
  for (const auto& [file, bytes] : files) newer.Write(file, bytes);
  engine::Files::Instance().Content().SetOverlay(newer);
}
