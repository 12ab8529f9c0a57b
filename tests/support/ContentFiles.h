#pragma once

#include <string>
#include <utility>
#include <vector>

#include "engine/base/files/Files.h"
#include "support/TempFolder.h"

/// Until the run ends these files take the place of the content's, or lie beside them. What was read before stays.
inline void PutContent(const std::vector<std::pair<std::string, std::string>>& files) {
  static engine::PerRun<TempFolder> folder;
  const engine::OwnFolder newer(folder->Path());
  for (const auto& [file, bytes] : files) newer.Write(file, bytes);
  engine::Files::Instance().Content().LayOver(newer);
}
