#include "game/launch/patch/ResBundleInfoManager.h"

#include <algorithm>
#include <iterator>
#include <set>
#include <stdexcept>
#include <utility>

#include "engine/base/files/Zip.h"
#include "engine/base/run/Log.h"
#include "engine/base/text/Format.h"
#include "engine/base/text/Json.h"
#include "game/launch/patch/ABUtils.h"

namespace fs = std::filesystem;

namespace game {
namespace {

constexpr auto kRecord = "local_version.json";
// Lies beside the record until we know that the game starts with this set.
constexpr auto kTrial = "on_trial";

bool IsPlainFileName(const std::string& name) {
  return !name.empty() && name != "." && name != ".." && name.find_first_of("/\\:") == name.npos &&
         name.find('\0') == name.npos;
}

// Throws if the file doesn't match the host's list.
void RequireIntact(const ResBundleInfo& bundle, const engine::WritableFolder& folder) {
  const fs::path file = folder.Full(bundle.FileName());
  const auto size = static_cast<int64_t>(fs::file_size(file));
  if (bundle.resource_size > 0 && size != bundle.resource_size) {
    throw std::runtime_error(engine::Format("{0} has {1} bytes, not {2}", file.string(), size, bundle.resource_size));
  }
  if (bundle.resource_filename != ResBundleInfoManager::kRelations) engine::ZipReader(file, folder);
}

}  // namespace

engine::WritableFolder ResBundleInfoManager::Folder() {
  return engine::WritableFolder(engine::Files::Instance().Saved().Full("bundles"));
}

engine::WritableFolder ResBundleInfoManager::FolderOf(const ResBundleListData& entry) {
  return engine::WritableFolder(Folder().Full(engine::ToText(entry.resource_version)));
}

void ResBundleInfoManager::RemoveFilesOf(const ResBundleListData& entry) {
  Folder().Remove(engine::ToText(entry.resource_version));
}

std::optional<ResBundleListData> ResBundleInfoManager::GetCurResVersion() {
  const bool savesNothing = engine::Files::Instance().Saved().Root().empty();
  const std::string text = savesNothing ? "" : Folder().Read(kRecord).value_or("");
  if (text.empty()) return std::nullopt;
  ResBundleListData record;
  engine::FromJson(text, record, kRecord, engine::JsonFrom::Outside);
  return record;
}

void ResBundleInfoManager::Reload() {
  if (auto record = GetCurResVersion()) local_ = std::move(*record);
}

ResBundleInfoManager::ResBundleInfoManager() {
  Reload();
  if (local_.data.empty() || !Folder().Has(kTrial)) return;
  engine::Log::Error(
      engine::Format("[ABPatch] The last start with the resources {0} did not finish", GetLocalVersion()));
  GiveUp();
}

int ResBundleInfoManager::ThinkLocalVersion() const {
  return std::max(GetLocalVersion(), ABUtils::NativeResourceVersion());
}

const ResBundleInfo* ResBundleInfoManager::Find(const std::string& bundle) const {
  const auto found = std::find_if(local_.data.begin(), local_.data.end(),
                                  [&](const ResBundleInfo& one) { return one.resource_filename == bundle; });
  return found == local_.data.end() ? nullptr : &*found;
}

std::string ResBundleInfoManager::GetPersistFileUrl(const std::string& bundle) const {
  const ResBundleInfo* ours = Find(bundle);
  return ours ? ours->resource_url : "";
}

std::string ResBundleInfoManager::GetPersistFileFullName(const std::string& bundle) const {
  const ResBundleInfo* ours = Find(bundle);
  return ours ? FolderOf(local_).Full(ours->FileName()).string() : "";
}

bool ResBundleInfoManager::CheckDataNeedUpdate(const ResBundleInfo& bundle) const {
  const std::string& name = bundle.resource_filename;
  return !Find(name) || GetPersistFileUrl(name) != bundle.resource_url || !fs::exists(GetPersistFileFullName(name));
}

void ResBundleInfoManager::Clean(ResBundleListData& entry) {
  std::set<std::string> seen;
  std::erase_if(entry.data, [&seen](const ResBundleInfo& bundle) {
    if (IsPlainFileName(bundle.resource_filename)) return !seen.insert(bundle.resource_filename).second;
    engine::Log::Error("[ABPatch] The bundle '" + bundle.resource_filename +
                       "' is refused: that is not a plain file name.");
    return true;
  });
}

std::vector<ResBundleInfo> ResBundleInfoManager::GetUpdatableList(const ResBundleListData& entry) const {
  std::vector<ResBundleInfo> list;
  if (ThinkLocalVersion() >= entry.resource_version) return list;
  std::copy_if(entry.data.begin(), entry.data.end(), std::back_inserter(list),
               [this](const ResBundleInfo& bundle) { return CheckDataNeedUpdate(bundle); });
  return list;
}

void ResBundleInfoManager::TakeOver(const ResBundleInfo& bundle, const engine::WritableFolder& to) const {
  if (CheckDataNeedUpdate(bundle) || to.Has(bundle.FileName())) return;
  fs::create_directories(to.Root());
  fs::copy_file(FolderOf(local_).Full(bundle.FileName()), to.Full(bundle.FileName()));
}

bool ResBundleInfoManager::UpdateData(ResBundleListData entry) {
  const engine::WritableFolder folder = FolderOf(entry);
  const bool complete = engine::TryOrLog("[ABPatch] a new set of bundles", [&] {
    for (const ResBundleInfo& bundle : entry.data) {
      TakeOver(bundle, folder);
      RequireIntact(bundle, folder);
    }
  });
  // A single write switches from the old set to the new one, so ending the program at any moment is safe
  if (!complete || !Folder().Write(kRecord, engine::ToJson(entry))) return false;
  local_ = std::move(entry);
  downloadedThisRun_ = true;
  RemoveOtherSets();
  return true;
}

void ResBundleInfoManager::RemoveOtherSets() const {
  const std::string ours = engine::ToText(local_.resource_version);
  for (const std::string& file : Folder().List("")) {
    const std::string set = file.substr(0, file.find('/'));
    if (set != ours && set != kRecord) Folder().Remove(set);
  }
}

void ResBundleInfoManager::Forget() {
  local_ = {};
  Folder().Clear();
}

void ResBundleInfoManager::GiveUp() {
  const int version = GetLocalVersion();
  Forget();
  local_.resource_version = version;
  Folder().Write(kRecord, engine::ToJson(local_));
}

void ResBundleInfoManager::BeginTrial() {
  onTrial_ = Folder().Write(kTrial, "");
}

void ResBundleInfoManager::EndTrial() {
  if (std::exchange(onTrial_, false)) Folder().Remove(kTrial);
}

bool ResBundleInfoManager::CheckIfUseLocalVersion(const std::string& bundle) const {
  return !enabled_ || ABUtils::NativeResourceVersion() >= GetRemoteBundleVersion(bundle);
}

bool ResBundleInfoManager::UsesDownloads() const {
  return std::any_of(local_.data.begin(), local_.data.end(),
                     [this](const ResBundleInfo& bundle) { return !CheckIfUseLocalVersion(bundle.resource_filename); });
}

}  // namespace game
