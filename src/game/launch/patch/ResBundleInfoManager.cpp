#include "game/launch/patch/ResBundleInfoManager.h"

#include <algorithm>
#include <set>

#include "engine/base/run/Log.h"
#include "engine/base/text/Json.h"
#include "framework/resources/ResourceComponent.h"
#include "game/core/GameEntry.h"
#include "game/core/utils/AppUtility.h"

namespace game {
namespace {

constexpr auto kRecord = "local_version.json";

bool IsPlainFileName(const std::string& name) {
  return !name.empty() && name != "." && name != ".." && name.find_first_of("/\\:") == name.npos &&
         name.find('\0') == name.npos;
}

}  // namespace

engine::OwnFolder ResBundleInfoManager::Folder() {
  return engine::OwnFolder(GameEntry::Resource().ReadWritePath());
}

ResBundleInfoManager::ResBundleInfoManager() {
  const std::string text = Folder().Root().empty() ? "" : Folder().Read(kRecord).value_or("");
  if (!text.empty()) engine::FromJson(text, local_, kRecord, engine::JsonFrom::Outside);
}

int ResBundleInfoManager::ThinkLocalVersion() const {
  return std::max(GetLocalVersion(), AppUtility::GetAppVersionCode());
}

const ResBundleInfo* ResBundleInfoManager::Find(const std::string& bundle) const {
  const auto found = std::find_if(local_.data.begin(), local_.data.end(),
                                  [&](const ResBundleInfo& one) { return one.resource_filename == bundle; });
  return found == local_.data.end() ? nullptr : &*found;
}

bool ResBundleInfoManager::NeedsUpdate(const ResBundleInfo& bundle) const {
  const ResBundleInfo* ours = Find(bundle.resource_filename);
  return !ours || ours->resource_url != bundle.resource_url || !Folder().Has(ours->FileName());
}

std::vector<ResBundleInfo> ResBundleInfoManager::GetUpdatableList(const ResBundleListData& entry) const {
  std::vector<ResBundleInfo> list;
  if (ThinkLocalVersion() >= entry.resource_version) return list;
  std::set<std::string> seen;
  for (const ResBundleInfo& bundle : entry.data) {
    if (!IsPlainFileName(bundle.resource_filename)) {
      engine::Log::Error("[ABPatch] The bundle '" + bundle.resource_filename + "' is refused: that is no file name.");
    } else if (seen.insert(bundle.resource_filename).second && NeedsUpdate(bundle)) {
      list.push_back(bundle);
    }
  }
  return list;
}

void ResBundleInfoManager::UpdateData(ResBundleListData entry) {
  local_ = std::move(entry);
  Folder().Write(kRecord, engine::ToJson(local_));
}

bool ResBundleInfoManager::UsesShipped(const std::string& bundle) const {
  return !enabled_ || !Find(bundle) || AppUtility::GetAppVersionCode() >= GetLocalVersion();
}

}  // namespace game
