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
  FIELDS((std::string, resource_filename), (std::string, resource_url), (int64_t, resource_size))

  std::string FileName() const { return resource_filename + ".dat"; }
  /// While it is on its way.
  std::string TemporaryName() const { return FileName() + ".1"; }
};

/// What belongs to a range of app versions.
struct ResBundleListData {
  FIELDS((int, app_version_min), (int, app_version_max), (int, resource_version), (std::vector<ResBundleInfo>, data))
};

/// The file that is looked at with each start.
struct ResBundleVersionInfo {
  FIELDS((bool, enabled), (std::vector<ResBundleListData>, lstInfo))
};

/// Knows which newer resources were downloaded, and which of them count.
class ResBundleInfoManager : public engine::Singleton<ResBundleInfoManager> {
 public:
  /// Whether downloaded resources are used in this run.
  bool IsPatchEnabled() const { return enabled_; }
  void SetIsPatchEnabled(bool enabled) { enabled_ = enabled; }

  /// The entry that was applied last; an empty one where nothing was downloaded.
  const ResBundleListData& LocalInfo() const { return local_; }
  int GetLocalVersion() const { return local_.resource_version; }
  /// Of the resources that the game has, shipped or downloaded.
  int ThinkLocalVersion() const;

  /// What the entry has and we have not, in its order. Names that are no plain file names are refused.
  std::vector<ResBundleInfo> GetUpdatableList(const ResBundleListData& entry) const;
  /// From now on these count: all of their files are there.
  void UpdateData(ResBundleListData entry);
  /// The bundle that came with the app is the newer one, or the only one.
  bool UsesShipped(const std::string& bundle) const;

  /// Where downloads lie.
  static engine::OwnFolder Folder();

 private:
  friend class Singleton<ResBundleInfoManager>;
  ResBundleInfoManager();
  ~ResBundleInfoManager() = default;
  const ResBundleInfo* Find(const std::string& bundle) const;
  bool NeedsUpdate(const ResBundleInfo& bundle) const;

  ResBundleListData local_;
  bool enabled_ = false;
};

}  // namespace game
