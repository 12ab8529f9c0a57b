#include "game/launch/patch/ProcedureCheckResources.h"

#include <algorithm>

#include "engine/app/App.h"
#include "engine/base/run/Log.h"
#include "engine/base/text/Format.h"
#include "engine/base/text/Json.h"
#include "engine/base/text/Text.h"
#include "engine/net/Address.h"
#include "engine/net/Network.h"
#include "engine/store/Settings.h"
#include "game/core/utils/AppUtility.h"
#include "game/launch/patch/ProcedureInitResource.h"
#include "game/launch/patch/ProcedureUpdateResources.h"

namespace game {
namespace {

constexpr auto kFirstResources = "ActivateResVersion";
constexpr auto kVersionFile = "/common/merge/release/res_version.json";
constexpr double kTimeOut = 5, kMaxWait = 6;
constexpr int64_t kMaxBytes = 1 << 20;

std::string VersionFileAddress() {
  return engine::App::Instance().Options().Setting("patches") + kVersionFile;
}

}  // namespace

void ProcedureCheckResources::OnEnter(framework::StateMachine&) {
  timer_.Begin();
  checked_ = updates_ = false;
  engine::Settings& settings = engine::Settings::Instance();
  if (settings.GetString(kFirstResources).empty()) {
    settings.SetString(kFirstResources, engine::ToText(AppUtility::GetAppVersionCode()));
    settings.Save();
  }
  RequestVersions();
}

void ProcedureCheckResources::RequestVersions() {
  if (engine::Network::Instance().Reachability() == engine::Reachability::None) {
    engine::Log::Info("[ABPatch] Network NotReachable");
    return OnCheckResourceCompleted();
  }
  engine::RequestParams request;
  request.address = VersionFileAddress();
  request.headers = {{"Content-Type", "application/json;charset=utf-8"}};
  request.timeOut = kTimeOut;
  request.maxBytes = kMaxBytes;
  request_ = std::make_unique<engine::Request>(std::move(request));
  request_->OnDone([this] {
    ReadVersions();
    OnCheckResourceCompleted();
  });
}

void ProcedureCheckResources::ReadVersions() {
  if (!request_->Succeeded()) {
    engine::Log::Error(engine::Format("[ABPatch] Download Version File({0}) Failed! Error: {1}",
                                      engine::WithoutQuery(VersionFileAddress()), request_->Error()));
    return ABUtils::Record("download_version_file", true);
  }
  const std::string text = engine::WithoutByteOrderMark(request_->Body());
  engine::Log::Info(engine::Format("[ABPatch] CoDownloadVersionFile() finished. Content: {0}", text));
  ResBundleVersionInfo versions;
  if (!engine::FromJson(text, versions, "[ABPatch] the version file", engine::JsonFrom::Outside)) return;
  ABUtils::Record("download_version_file", false,
                  {{"enabled", AsText(versions.enabled)}, {"used_time", timer_.UsedTime()}});
  ResBundleInfoManager::Instance().SetIsPatchEnabled(versions.enabled);
  if (!versions.enabled) return;

  const ResBundleListData* entry = FindMatchingEntry(versions);
  if (!entry) return ABUtils::Record("check_valid_version_data", true);
  updates_ = Machine().Get<ProcedureUpdateResources>()->Plan(*entry);
  ABUtils::Record(
      "check_valid_version_data", false,
      {{"app_version_min", AsText(entry->app_version_min)}, {"app_version_max", AsText(entry->app_version_max)}});
}

void ProcedureCheckResources::OnCheckResourceCompleted() {
  checked_ = true;
  engine::Log::Info(engine::Format("[ABPatch] OnCheckResourceCompleted({0})", AsText(updates_)));
}

const ResBundleListData* ProcedureCheckResources::FindMatchingEntry(const ResBundleVersionInfo& versions) const {
  const int version = AppUtility::GetAppVersionCode();
  const auto found = std::find_if(versions.lstInfo.begin(), versions.lstInfo.end(), [=](const ResBundleListData& one) {
    return one.app_version_min <= version && version <= one.app_version_max;
  });
  return found == versions.lstInfo.end() ? nullptr : &*found;
}

void ProcedureCheckResources::OnUpdate(framework::StateMachine& machine, float, float) {
  if (checked_ && updates_) {
    machine.ChangeState<ProcedureUpdateResources>();
  } else if (checked_ || timer_.Seconds() >= kMaxWait) {
    machine.ChangeState<ProcedureInitResource>();
  }
}

void ProcedureCheckResources::OnLeave(framework::StateMachine& machine, bool isShutdown) {
  request_ = nullptr;
  ProcedureBase::OnLeave(machine, isShutdown);
}

}  // namespace game
