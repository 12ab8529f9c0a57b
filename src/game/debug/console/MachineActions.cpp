#include <cmath>
#include <exception>

#include "engine/app/App.h"
#include "engine/base/files/Files.h"
#include "engine/base/files/Secrets.h"
#include "engine/base/files/Zip.h"
#include "engine/base/run/Clock.h"
#include "engine/base/run/Log.h"
#include "engine/base/text/Format.h"
#include "engine/store/Preferences.h"
#include "engine/store/Settings.h"
#include "framework/flow/BaseComponent.h"
#include "framework/resources/ResourceComponent.h"
#include "game/ads/JLAdManager.h"
#include "game/analytics/install/AttributionManager.h"
#include "game/analytics/install/CampaignHelper.h"
#include "game/analytics/install/UserLTManager.h"
#include "game/core/GameEntry.h"
#include "game/core/testing/DebugLogHelper.h"
#include "game/core/utils/AppUtility.h"
#include "game/data/FindRow.h"
#include "game/data/rows/StartRows.h"
#include "game/debug/GainUserManager.h"
#include "game/debug/console/DeskActions.h"
#include "game/debug/console/RecreateToken.h"
#include "game/launch/patch/ResBundleInfoManager.h"
#include "game/ui/UIExtension.h"
#include "game/ui/UIFormType.h"
#include "game/ui/UIManager.h"

namespace game {
namespace {

void ShowCachedAds(const TesterInput&) {
  const JLAdManager& ads = JLAdManager::Instance();
  const std::string text = engine::Format("Reward Ad cached: {0};FullScreen Ad cached: {1}",
                                          ads.HasCachedAds(ADType::Reward), ads.HasCachedAds(ADType::FullScreen));
  engine::Log::Info("DebugDialog " + text);
  UIManager::Toast(text);
}

void SetMediaSource(const TesterInput& input) {
  CampaignHelper::Instance().CustomMediaSource(input.Text());
  CampaignHelper::Instance().CustomCampaign(input.Text());
}

void SetCampaign(const TesterInput& input) {
  UIManager::Toast(input.Text());
  AttributionManager::Instance().SetCampaign(input.Text());
}

void SetActivateVersion(const TesterInput& input) {
  const std::string version = input.Text().empty() ? AppUtility::GetAppVersion() : input.Text();
  UserLTManager::RecordActivateVersion(version);
  engine::Log::Info("[Debug]SetActivateVersion:" + version);
}

void ShowTitles(const TesterInput&) {
  engine::SceneObject* titles = UIExtension::GetUIForm(UIFormType::DebugDialog)->Object().FindInChildren("FontPnl");
  titles->SetActive(!titles->Active());
}

// Switches between normal and five times the speed.
void ModifyTimeScale(const TesterInput&) {
  constexpr double kQuick = 5, kTolerance = 0.03;
  engine::Clock& clock = engine::Clock::Instance();
  clock.SetTimeScale(std::abs(clock.TimeScale() - 1) < kTolerance ? kQuick : 1);
}

void DeleteSavedData() {
  engine::Preferences::Instance().RemoveAll();
  engine::Settings::Instance().RemoveAll();
  const engine::WritableFolder& saved = engine::Files::Instance().Saved();
  if (!saved.Root().empty()) saved.Clear();
}

// Resets the game as if it had never been started on this computer. The data is deleted last, while the game quits,
// because anything still in memory would be saved again.
void ClearCacheData(const TesterInput&) {
  engine::App& app = engine::App::Instance();
  app.Quitting.Add(DeleteSavedData);
  app.Quit();
}

// Reads every bundle in a folder and counts them. Returns the first error, or "".
std::string CheckBundlesOf(const std::string& path, int& checked) {
  const engine::Folder folder(path);
  for (const std::string& name : folder.List()) {
    if (!name.ends_with(".dat") || name.starts_with(ResBundleInfoManager::kRelations)) continue;
    try {
      for (engine::ZipReader bundle(folder.Full(name), {}); !bundle.Done();) bundle.ReadNext();
    } catch (const std::exception&) {
      return engine::Format("Load AssetBundle({0}) Failed! abPath: ({1})", name, folder.Full(name).string());
    }
    ++checked;
  }
  return "";
}

void CheckBundles(const TesterInput&) {
  const auto show = [](const std::string& result) {
    engine::Log::Info(result);
    UIManager::Toast(result);
  };
  if (GameEntry::Base().LoadMode() != framework::ResourceLoadMode::AssetBundle) {
    return show("当前资源加载模式不是AssetBundle, 不需要检查");
  }
  const framework::ResourceComponent& resources = GameEntry::Resource();
  int checked = 0;
  for (const std::string& folder : {resources.ReadOnlyPath(), resources.ReadWritePath()}) {
    const std::string error = CheckBundlesOf(folder, checked);
    if (error.empty()) continue;
    engine::Log::Error(error);
    return UIManager::Toast(error);
  }
  constexpr int kLoaded = 0;  // bundles are never kept open
  show(engine::Format("All AssetBundle(loaded: {0}, checked: {1}) Check Success", kLoaded, checked));
}

void OpenDialog(const TesterInput& input) {
  if (!FindRow<DRUIForm>(input.Number())) return UIManager::Toast("No such form");
  UIExtension::OpenWithSample(input.Number());
}

constexpr TesterAction kMachine[] = {
    {"OnClickDumpAd", ShowCachedAds, TesterAction::Needs::Nothing},
    {"SetMediaSource", SetMediaSource},
    {"SetCampaign", SetCampaign},
    {"OpenDialog", OpenDialog},
    {"OpenTitles", ShowTitles, TesterAction::Needs::Nothing},
    {"ModifyTimeScale", ModifyTimeScale, TesterAction::Needs::Nothing},
    {"SetActivateVersion", SetActivateVersion},
    {"GainMessage", [](const TesterInput&) { DeskActions::GainMessage(); }},
    {"ReCreateAuthorToken", [](const TesterInput& input) { RecreationTokenAction(input.Text()); }},
    {"OnClickTestAllAssetBundle", CheckBundles},
    {"ClearCacheData", ClearCacheData, TesterAction::Needs::Nothing},
};

}  // namespace

std::span<const TesterAction> DeskActions::Machine() {
  return kMachine;
}

// Logs the result of the previous query, because the new answer arrives later.
void DeskActions::GainMessage() {
  GainUserManager& user = GainUserManager::Instance();
  user.RequestQuery();
  DebugLogHelper::RawLogCommond(user.Identifier());
  DebugLogHelper::RawLogCommond(engine::Masked(user.Token()));
  DebugLogHelper::RawLogCommond(engine::ToText(user.UserId()));
}

}  // namespace game
