#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "engine/base/files/Files.h"
#include "engine/base/run/PerRun.h"
#include "engine/base/values/Fields.h"

namespace game {

/// A file with resources, as the content host lists it.
struct ResBundleInfo {
  /// `resource_md5` may be missing.
  FIELDS((std::string, resource_filename), (std::string, resource_url), (int64_t, resource_size),
         (std::string, resource_md5))

  std::string FileName() const { return resource_filename + ".dat"; }
};

/// What belongs to a range of app versions.
struct ResBundleListData {
  FIELDS((int, app_version_min), (int, app_version_max), (int, resource_version), (std::vector<ResBundleInfo>, data))
};

/// The file that is looked at with each start.
struct ResBundleVersionInfo {
  FIELDS((bool, enabled), (std::vector<ResBundleListData>, lstInfo))
};

/// Knows which newer resources were downloaded, and which of them count. Those of one version are a set: they lie in a
/// folder named after it, beside the record that names it, and only together are they of use.
class ResBundleInfoManager : public engine::Singleton<ResBundleInfoManager> {
 public:
  /// Names all bundles, one a line. Newer ones are downloaded like a bundle.
  static constexpr auto kRelations = "AssetsRelation";

  /// Whether downloaded resources are used in this run.
  bool IsPatchEnabled() const { return enabled_; }
  void SetIsPatchEnabled(bool enabled) { enabled_ = enabled; }

  /// The entry that was applied last; an empty one where nothing was downloaded.
  const ResBundleListData& LocalInfo() const { return local_; }
  int GetLocalVersion() const { return local_.resource_version; }
  /// Of the resources that the game has, shipped or downloaded.
  int ThinkLocalVersion() const;

  /// Drops bundles that are listed twice, and those whose names are no plain file names.
  static void Clean(ResBundleListData& entry);
  /// What the entry has and we have not, in its order.
  std::vector<ResBundleInfo> GetUpdatableList(const ResBundleListData& entry) const;
  /// From now on these count, if all of their files are there and whole; what has not changed is taken over. If not,
  /// all stays as it was.
  bool UpdateData(ResBundleListData entry);
  /// Their files can't be used. Those that were damaged since they came are downloaded again; new ones would only come
  /// as they are.
  void Discard() { cameNow_ ? GiveUp() : Forget(); }
  /// The game can't start with these. It does without until there are newer ones.
  void GiveUp();
  /// Before they count: a start that crashes or hangs from here on was the last one with them.
  void BeginTrial();
  /// The first scene can be used, or the game was closed and had no fault.
  void EndTrial();

  /// The bundle that came with the app is the newer one, or the only one.
  bool UsesShipped(const std::string& bundle) const;
  /// Whether there is any that does not.
  bool UsesDownloads() const;
  /// Where the files of that entry lie.
  static engine::OwnFolder FolderOf(const ResBundleListData& entry);
  static void RemoveFilesOf(const ResBundleListData& entry);

 private:
  friend class Singleton<ResBundleInfoManager>;
  ResBundleInfoManager();
  ~ResBundleInfoManager() = default;
  static engine::OwnFolder Folder();
  /// As if nothing had ever been downloaded.
  void Forget();
  const ResBundleInfo* Find(const std::string& bundle) const;
  bool NeedsUpdate(const ResBundleInfo& bundle) const;
  void TakeOver(const ResBundleInfo& bundle, const engine::OwnFolder& to) const;
  /// The older ones, and whatever runs that ended too early have left.
  void RemoveOtherSets() const;

  ResBundleListData local_;
  bool enabled_ = false, onTrial_ = false, cameNow_ = false;
};

}  // namespace game
