#pragma once

#include <string>
#include <unordered_map>

#include "engine/base/run/PerRun.h"

namespace game {

/// Where an asset is stored.
struct AssetInfo {
  int assetId = 0;
  std::string nameWithoutExtension;
  std::string guid;         ///< without dashes
  std::string bundleName;   ///< folders joined by "_"
  std::string resourceDir;  ///< "Assets/GameMain/..."
  std::string extension;    ///< "" for none

  std::string Name() const { return nameWithoutExtension + (extension.empty() ? "" : "." + extension); }
  /// The full path, by which all assets are loaded.
  std::string ProjectPath() const { return resourceDir + "/" + Name(); }
  /// The path below the last "Resources" folder, without extension.
  std::string ResourcePath() const;
};

/// Finds assets by the ids that code and tables use.
class AssetTable : public engine::Singleton<AssetTable> {
 public:
  /// Reads the table; later calls do nothing. Throws std::runtime_error if the text is not a complete table.
  void Init(const std::string& xml);
  /// Returns nullptr for an unknown id, and before Init().
  const AssetInfo* AssetInfoByAssetID(int assetId) const;

 private:
  std::unordered_map<int, AssetInfo> infos_;
};

}  // namespace game
