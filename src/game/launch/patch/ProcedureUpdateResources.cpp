#include "game/launch/patch/ProcedureUpdateResources.h"

#include <algorithm>
#include <filesystem>

#include "engine/base/run/Log.h"
#include "engine/base/text/Format.h"
#include "framework/resources/DownloadComponent.h"
#include "game/core/GameEntry.h"
#include "game/launch/patch/DownloadBundleUI.h"
#include "game/launch/patch/ProcedureInitResource.h"

namespace game {
namespace {

using framework::EventKind;

void LogStep(const std::string& step) {
  engine::Log::Info("[ABPatch] ProcedureUpdateResources: " + step);
}

std::string NameOf(const framework::Event& download) {
  return std::filesystem::path(download.asset).stem().string();
}

}  // namespace

bool ProcedureUpdateResources::Plan(const ResBundleListData& entry) {
  entry_ = entry;
  ResBundleInfoManager::Clean(entry_);
  bundles_ = ResBundleInfoManager::Instance().GetUpdatableList(entry_);
  engine::Log::Info(bundles_.empty() ? "[ABPatch] No Resource Need Update"
                                     : engine::Format("[ABPatch] Need Update Resource ResCount: {0}", bundles_.size()));
  return !bundles_.empty();
}

void ProcedureUpdateResources::OnEnter(framework::StateMachine&) {
  timer_.Begin();
  completed_ = false;
  arrived_ = 0;
  bytes_.clear();
  events_.Subscribe(EventKind::DownloadProgress, engine::On<&ProcedureUpdateResources::OnProgress>(this));
  events_.Subscribe(EventKind::DownloadDone, engine::On<&ProcedureUpdateResources::OnDone>(this));
  events_.Subscribe(EventKind::DownloadFailed, engine::On<&ProcedureUpdateResources::OnFailed>(this));
  DownloadBundleUI::Instance().Show();
  const engine::WritableFolder folder = ResBundleInfoManager::FolderOf(entry_);
  ResBundleInfoManager::RemoveFilesOf(entry_);  // left over from an earlier attempt
  int priority = static_cast<int>(bundles_.size());
  for (const ResBundleInfo& bundle : bundles_) {
    const std::string path = folder.Full(bundle.FileName()).string();
    constexpr int64_t kMax = framework::DownloadComponent::kMaxBytes;
    const int64_t most = bundle.resource_size > 0 ? std::min(bundle.resource_size, kMax) : kMax;
    bytes_[path] = 0;
    LogStep("ReadyForDownload: bundle_name=" + bundle.resource_filename);
    GameEntry::Download().AddDownload(path, bundle.resource_url, priority--, AsUserData(), most);
  }
}

float ProcedureUpdateResources::Progress() const {
  // The host's sizes can't be trusted, and may add up to 0
  double soFar = 0, all = 0;
  for (const auto& [file, bytes] : bytes_) soFar += static_cast<double>(bytes);
  for (const ResBundleInfo& bundle : bundles_) all += static_cast<double>(bundle.resource_size);
  return all <= 0 ? 0 : static_cast<float>(soFar / all);
}

void ProcedureUpdateResources::OnProgress(const Event& event) {
  if (event.userData != AsUserData()) return;
  bytes_[event.asset] = event.bytes;
  DownloadBundleUI::Instance().UpdateProgress(Progress());
}

void ProcedureUpdateResources::OnDone(const Event& event) {
  if (event.userData != AsUserData() || completed_) return;
  const std::string name = NameOf(event);
  LogStep("DownloadSucceed: bundle_name=" + name);
  if (++arrived_ == bundles_.size()) Complete(!ResBundleInfoManager::Instance().UpdateData(entry_));
  ABUtils::Record("download_ab_file", false, {{"name", name}, {"used_time", timer_.UsedTime()}});
}

void ProcedureUpdateResources::OnFailed(const Event& event) {
  if (event.userData != AsUserData() || completed_) return;
  const std::string name = NameOf(event);
  LogStep("DownloadFail bundle_name=" + name);
  Complete(true);
  ABUtils::Record("download_ab_file", true, {{"name", name}, {"used_time", timer_.UsedTime()}});
}

void ProcedureUpdateResources::Complete(bool failed) {
  completed_ = true;
  if (failed) {
    GameEntry::Download().RemoveAllDownloads();
    ResBundleInfoManager::RemoveFilesOf(entry_);
    DownloadBundleUI::Instance().Hide();
    return ABUtils::Record("download_ab_complete", true, {{"failed_count", "1"}, {"used_time", timer_.UsedTime()}});
  }
  DownloadBundleUI::Instance().UpdateProgress(1);
  ABUtils::Record("download_ab_complete", false, {{"used_time", timer_.UsedTime()}});
}

void ProcedureUpdateResources::OnUpdate(framework::StateMachine& machine, float, float) {
  if (completed_ && DownloadBundleUI::Instance().ShowLoadingFinished()) machine.ChangeState<ProcedureInitResource>();
}

void ProcedureUpdateResources::OnLeave(framework::StateMachine& machine, bool isShutdown) {
  events_.UnSubscribeAll();
  ProcedureBase::OnLeave(machine, isShutdown);
  if (isShutdown) return;
  DownloadBundleUI::Instance().Hide();
  ABUtils::Record("leave_update_resource", false, {{"used_time", timer_.UsedTime()}});
}

}  // namespace game
