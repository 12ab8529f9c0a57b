#pragma once

#include <string>
#include <unordered_map>

#include "engine/base/run/PerRun.h"

namespace game {

/// Where the asset of one id lies.
struct AssetInfo {
  int assetId = 0;
  std::string nameWithoutExtension;
  std::string guid;         ///< without dashes
  std::string bundleName;   ///< its folders parted by "_"
  std::string resourceDir;  ///< "Assets/GameMain/..."
  std::string extension;    ///< "" for none

  std::string Name() const { return nameWithoutExtension + (extension.empty() ? "" : "." + extension); }
  /// The name by which everything is loaded.
  std::string ProjectPath() const { return resourceDir + "/" + Name(); }
  /// Below the last "Resources" folder, without extension.
  std::string ResourcePath() const;
};

/// Assets by the ids that code and tables give them.
class AssetTable : public engine::Singleton<AssetTable> {
 public:
  /// Reads the table, once; a second text is ignored. Throws std::runtime_error for a text that is no whole table.
  void Init(const std::string& xml);
  /// None for an unknown id, and before the table was read.
  const AssetInfo* AssetInfoByAssetID(int assetId) const;

 private:
  std::unordered_map<int, AssetInfo> infos_;
};

}  // namespace game
