#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <vector>

#include "engine/base/files/Files.h"
#include "engine/base/run/PerRun.h"
#include "engine/base/values/Fields.h"

namespace game {

/// A resource file in the content host's list.
struct ResBundleInfo {
  FIELDS((std::string, resource_filename), (std::string, resource_url), (int64_t, resource_size))

  std::string FileName() const { return resource_filename + ".dat"; }
};

/// The resources for a range of app versions.
struct ResBundleListData {
  FIELDS((int, app_version_min), (int, app_version_max), (int, resource_version), (std::vector<ResBundleInfo>, data))
};

/// The file that every start asks the host for.
struct ResBundleVersionInfo {
  FIELDS((bool, enabled), (std::vector<ResBundleListData>, lstInfo))
};

/// Knows which newer resources are downloaded and which of them are in use. The files of one version form a set. They
/// lie in a folder named after the version, beside the record that names it, and can only be used together.
class ResBundleInfoManager : public engine::Singleton<ResBundleInfoManager> {
 public:
  /// Lists all bundles, one per line. It is itself downloaded like a bundle.
  static constexpr auto kRelations = "AssetsRelation";

  /// Whether this run uses downloaded resources.
  bool IsPatchEnabled() const { return enabled_; }
  void SetIsPatchEnabled(bool enabled) { enabled_ = enabled; }

  /// Returns the entry that was applied last, or an empty one if nothing was downloaded.
  const ResBundleListData& LocalInfo() const { return local_; }
  int GetLocalVersion() const { return local_.resource_version; }
  /// Reads the entry that was saved last, if there is one.
  static std::optional<ResBundleListData> GetCurResVersion();
  /// Returns to the entry that was saved last.
  void Reload();
  /// Returns the address from which this bundle was downloaded, or "".
  std::string GetPersistFileUrl(const std::string& bundle) const;
  /// Returns where this bundle lies, or "" if it wasn't downloaded.
  std::string GetPersistFileFullName(const std::string& bundle) const;
  /// Returns the version of the downloaded bundle, or -1.
  int GetRemoteBundleVersion(const std::string& bundle) const { return Find(bundle) ? GetLocalVersion() : -1; }
  /// Returns the version of the resources in use, shipped or downloaded.
  int ThinkLocalVersion() const;

  /// Drops duplicates and bundles whose names aren't plain file names.
  static void Clean(ResBundleListData& entry);
  /// Returns the bundles in `entry` that we don't have yet, in the same order.
  std::vector<ResBundleInfo> GetUpdatableList(const ResBundleListData& entry) const;
  /// Switches to this entry if all of its files are there and complete, and takes over unchanged files from the last
  /// one. Otherwise returns false and changes nothing.
  bool UpdateData(ResBundleListData entry);
  /// Discards the downloaded files because they can't be read. If they were damaged after their download, they are
  /// downloaded again. If they have only just arrived, a new download wouldn't help, so this waits for a newer version.
  void Discard() { downloadedThisRun_ ? GiveUp() : Forget(); }
  /// Discards resources with which the game can't start, and waits for a newer version.
  void GiveUp();
  /// Call this before using new resources. If the game crashes or hangs from here on, the next start discards them.
  void BeginTrial();
  /// Call this when the first scene can be used, or the game was closed without any fault.
  void EndTrial();

  /// Whether the bundle that came with the app is newer than the downloaded one, or the only one.
  bool CheckIfUseLocalVersion(const std::string& bundle) const;
  /// Whether any downloaded bundle is in use.
  bool UsesDownloads() const;
  /// Returns the folder with the files of this entry.
  static engine::WritableFolder FolderOf(const ResBundleListData& entry);
  static void RemoveFilesOf(const ResBundleListData& entry);

 private:
  friend class Singleton<ResBundleInfoManager>;
  ResBundleInfoManager();
  ~ResBundleInfoManager() = default;
  static engine::WritableFolder Folder();
  /// Deletes all downloads and their record.
  void Forget();
  const ResBundleInfo* Find(const std::string& bundle) const;
  bool CheckDataNeedUpdate(const ResBundleInfo& bundle) const;
  void TakeOver(const ResBundleInfo& bundle, const engine::WritableFolder& to) const;
  /// Deletes older sets, and what runs that ended too early have left behind.
  void RemoveOtherSets() const;

  ResBundleListData local_;
  bool enabled_ = false, onTrial_ = false, downloadedThisRun_ = false;
};

}  // namespace game
