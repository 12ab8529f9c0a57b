#pragma once

// Nothing in the game uses this yet.

#include <string>

namespace game {

/// A file of the project, for tools that write the asset table. Assets have their id in their name: "Lamp#6010.prefab".
class AssetFileInfo {
 public:
  /// The folder "Assets" below the one in which the tool runs, with forward slashes.
  static std::string AssetsRoot();

  /// Accepts both kinds of slashes. Below AssetsRoot(), the path is shortened to "Assets/...".
  explicit AssetFileInfo(std::string path);

  const std::string& OriginPath() const { return path_; }
  bool IsDirectoryExists() const;
  bool IsFileExists() const;

  std::string FullDirectoryName() const;
  std::string FileName() const;
  std::string FileNameWithoutExtension() const;
  std::string Extension() const;
  std::string DotExtension() const;
  bool IsMeta() const;
  /// Returns "" for a kind of file that the asset table doesn't know.
  std::string AssetExtension() const;
  /// Returns -1 for a file without an id.
  int AssetID() const;
  /// Returns what stands before the id.
  std::string Notes() const;

  bool IsResourcesAsset() const;
  bool IsDynamicAsset() const { return IsResourcesAsset() && AssetID() != -1; }
  bool IsGUIDTrash() const { return FullDirectoryName() == "Assets/__DELETED_GUID_Trash"; }

  // All of these are empty for other files

  std::string ResourceDirectory() const;
  std::string ResourcePath() const;
  std::string MultiBundleName() const;
  std::string SigleBundleName() const;

 private:
  std::string OnDisk() const;

  std::string path_;
};

}  // namespace game
