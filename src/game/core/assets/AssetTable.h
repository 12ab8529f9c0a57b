#pragma once

#include <string>
#include <unordered_map>
#include <vector>

#include "engine/base/run/PerRun.h"

namespace game {

/// Returns the extension of a kind of file that the table knows, such as "png" for "PNG", or "" for any other.
std::string AssetExtension(const std::string& text);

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
  std::string ToString() const;
};

/// A source of entries for the asset table.
class IAssetTableProvider {
 public:
  virtual ~IAssetTableProvider() = default;
  /// Returns nullptr for an unknown id.
  virtual const AssetInfo* AssetInfoByAssetID(int assetId) const = 0;
  virtual int CountOfAssetInfo() const = 0;
  virtual void Reload() {}
};

/// Finds assets by the ids that code and tables use. Asks writable providers before read-only ones, and the latest of
/// each first.
class AssetTable : public engine::Singleton<AssetTable> {
 public:
  /// Providers must be unregistered before they are destroyed. Registering one twice is an error.
  void RegisterReadonlyProvider(IAssetTableProvider& provider);
  void RegisterProvider(IAssetTableProvider& provider);
  void UnregisterProvider(IAssetTableProvider& provider);
  /// Knows only the writable providers.
  bool IsRegisterProvider(const IAssetTableProvider& provider) const;
  bool HasAnyProvider() const { return !readonly_.empty() || !writable_.empty(); }

  /// Returns nullptr for an unknown id.
  const AssetInfo* AssetInfoByAssetID(int assetId) const;
  void Reload();

 private:
  std::vector<IAssetTableProvider*> InOrder() const;

  std::vector<IAssetTableProvider*> readonly_, writable_;
};

/// The asset table that is shipped with the game.
class AssetTableXMLProvider : public IAssetTableProvider {
 public:
  /// Reads the table and registers it; later calls do nothing. Throws std::runtime_error if the text is not a complete
  /// table.
  static void Init(const std::string& xml);

  explicit AssetTableXMLProvider(const std::string& xml);
  const AssetInfo* AssetInfoByAssetID(int assetId) const override;
  int CountOfAssetInfo() const override { return count_; }

 private:
  std::unordered_map<int, AssetInfo> infos_;
  int count_ = 0;
};

}  // namespace game
