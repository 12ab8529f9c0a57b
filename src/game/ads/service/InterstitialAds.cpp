/*
 * Loads and shows interstitial ads for two units, the usual one for pauses and a backup that
 * follows a reward. Start() connects the events and creates the backup, so it has to run before
 * the other calls. Both units are shown through Begin(), and their events arrive at the same
 * handlers, which report them, load the next ad if the rule allows it, and run the stored callback
 * once the ad is hidden. The placement lives in tags shared by reference, and one callback slot
 * serves both units.
 */
#include "game/ads/service/InterstitialAds.h"

#include "engine/base/run/Log.h"
#include "engine/base/text/Format.h"
#include "engine/scene/Timers.h"
#include "framework/Framework.h"
#include "framework/outside/Outside.h"
#include "game/ads/ADHelper.h"
#include "game/ads/JLAdManager.h"
#include "game/ads/reports/AdRevenue.h"
#include "game/ads/service/AdCallbacks.h"
#include "game/core/testing/DebugLogHelper.h"
#include "game/ui/UIManager.h"

namespace game {
namespace {

using framework::AdEvent;
using framework::AdFormat;

constexpr int kMaxBackupFailures = 10;

// For events of an ad: "OnInterstitialClickEvent adUnitID:(unit) adInfo:(network)"
void LogAd(const char* event, const AdEvent& ad, const std::string& more = "") {
  engine::Log::Info(engine::Format("[JLAdManager] {0} adUnitID:{1}{2}", event, ad.unit.id, more));
}
std::string About(const AdEvent& ad) {
  return " adInfo:" + ad.network;
}

framework::Ads& Service() {
  return framework::Outside::Instance().AdsFor(AdFormat::Interstitial);
}

}  // namespace

void InterstitialAds::Start() {
  const auto forward = [this](auto& signal, void (InterstitialAds::*method)(const AdEvent&)) {
    // The filter looks at the format and not at the unit, so the handlers also hear of the backup
    // ad. The listeners keep a pointer to this object, which has to outlive them.
    ForwardEvents(AdFormat::Interstitial, signal, this, method);
  };
  forward(Service().Loaded, &InterstitialAds::OnLoaded);
  forward(Service().LoadFailed, &InterstitialAds::OnLoadFailed);
  forward(Service().Displayed, &InterstitialAds::OnDisplayed);
  forward(Service().DisplayFailed, &InterstitialAds::OnDisplayFailed);
  forward(Service().Clicked, &InterstitialAds::OnClicked);
  forward(Service().Hidden, &InterstitialAds::OnHidden);
  forward(Service().RevenuePaid, &InterstitialAds::OnRevenuePaid);
  backup_.emplace(AdsTuKey::kInterBackup);
}

void InterstitialAds::Load(const framework::AdUnit& unit) {
  // An ad that is ready is left alone, and no request is reported for it.
  if (Service().Ready(unit)) return;
  DebugLogHelper::RawLogCommond("开始请求插屏广告");
  AdFunnel::Requested(unit, tags_);
  engine::Log::Info(engine::Format("[JLAdManager] loadInterstitialAD adUnitID:{0} searchId:{1}", unit.id,
                                   tags_.searchIds[unit.format]));
  Service().Load(unit);
}

void InterstitialAds::LoadIfAllowed(const framework::AdUnit& unit) {
  // This guards the automatic loads: after a missing ad, a failed display, a closed ad or a failed
  // backup. Load() itself doesn't ask the rule.
  if (couldRequest_ && couldRequest_()) Load(unit);
}

bool InterstitialAds::Show(const std::string& placement, std::function<void()> closed) {
  DebugLogHelper::RawLogCommond("满足展示插屏广告的条件，尝试展示");
  AdFunnel::ShouldShow(AdsTuKey::kInter, placement);
  if (!JLAdManager::IsCached(AdsTuKey::kInter)) {
    // The ad loaded here serves a later call. This one returns false, and its callback is dropped
    // without being called.
    LoadIfAllowed(AdsTuKey::kInter);
    return false;
  }
  // Stored before the ad begins, because OnHidden() takes the callback from this field.
  closed_ = std::move(closed);
  ADHelper::PersistenceAdInfo(AdsTuKey::kInter, placement, ADHelper::Awaited::EndAndClose);
  Begin(AdsTuKey::kInter, placement);
  return true;
}

void InterstitialAds::Begin(const framework::AdUnit& unit, const std::string& placement) {
  DebugLogHelper::RawLogCommond("插屏广告有缓存，开始展示插屏广告");
  // Set before the ad is shown, since the handlers read the placement from the tags when they
  // report events.
  tags_.placement = placement;
  Service().Show(unit, placement);
}

void InterstitialAds::LoadBackup(const std::string& placement) {
  backupFailures_ = 0;
  AdFunnel::Reload(AdsTuKey::kInterBackup, placement, AdFunnel::LoadFor::Backup);
  // If a backup ad is already loading, the failure callback runs at once. The count has just been
  // reset, so it becomes 1 and a load for pauses follows in two seconds.
  backup_->LoadInterstitialAd(
      [placement](const std::string&) {
        AdFunnel::ReloadFilled(AdsTuKey::kInterBackup, placement);
        engine::Log::Info("[JLAdManager] backup inter ad reload success.");
      },
      [this](const std::string&, int) { OnBackupFailed(); });
}

void InterstitialAds::ShowBackupAD(const std::string& placement, std::function<void()> closed) {
  constexpr float kSecondsToBegin = 2;
  engine::Log::Info("[JLAdManager] backup inter ad has cache.");
  closed_ = std::move(closed);
  ADHelper::PersistenceAdInfo(AdsTuKey::kInterBackup, placement, ADHelper::Awaited::End);
  // The ad goes through Begin() and not through the backup object, so that the placement is set
  // for the reports.
  Begin(AdsTuKey::kInterBackup, placement);
  engine::Log::Info("[JLAdManager] ShowInterAD Backup");
  UIManager::ShowLoading(kSecondsToBegin);
}

void InterstitialAds::OnLoaded(const AdEvent& ad) {
  LogAd("OnInterstitialLoadedEvent", ad);
  DebugLogHelper::RawLogCommond("插屏广告加载成功");
  AdFunnel::FilledInterstitial(ad, tags_);
  backupFailures_ = 0;
}

void InterstitialAds::OnLoadFailed(const AdEvent& ad) {
  LogAd("OnInterstitialFailedEvent", ad, " errorInfo:" + ad.error);
  DebugLogHelper::RawLogCommond(engine::Format("插屏广告加载失败, 原因：{0}", ad.errorCode));
}

// Tries the ad for pauses next, and waits longer after each failure.
void InterstitialAds::OnBackupFailed() {
  engine::Log::Info("[JLAdManager] backup inter ad reload fail.");
  if (++backupFailures_ >= kMaxBackupFailures) return;
  // The count was raised just above, so the first failure gives 1 << 1, which is two seconds.
  const int delay = 1 << backupFailures_;
  DebugLogHelper::RawLogCommond(engine::Format("预计{0}s后重新加载插屏广告", delay));
  engine::Timers::Instance().After(
      framework::Framework::Instance().Object(), delay, [this] { LoadIfAllowed(AdsTuKey::kInter); },
      engine::TimeKind::Real);
}

void InterstitialAds::OnDisplayed(const AdEvent& ad) {
  LogAd("OnInterstitialDisplayedEvent", ad, About(ad));
  DebugLogHelper::RawLogCommond("插屏广告展示成功");
  AdFunnel::Displayed(ad, tags_);
  ADHelper::OnShowReplacePlatform(ad.network);
}

void InterstitialAds::OnDisplayFailed(const AdEvent& ad) {
  LogAd("InterstitialFailedToDisplayEvent", ad, " errorInfo:" + ad.error + About(ad));
  DebugLogHelper::RawLogCommond(engine::Format("插屏广告展示失败，错误码：{0}", ad.errorCode));
  // Loads the unit that failed, which may be the backup.
  LoadIfAllowed(ad.unit);
  ADHelper::ClearPersistenceAdInfo(false);
}

void InterstitialAds::OnClicked(const AdEvent& ad) {
  LogAd("OnInterstitialClickEvent", ad, About(ad));
  DebugLogHelper::RawLogCommond("插屏广告点击");
  AdFunnel::Clicked(ad, tags_);
}

void InterstitialAds::OnHidden(const AdEvent& ad) {
  LogAd("OnInterstitialDismissedEvent", ad, About(ad));
  engine::Log::Info(engine::Format("JLAdManager_BackupAd interstitial ad close with auto cache {0}",
                                   JLAdManager::BlockAdCache() ? "blocked" : "begin"));
  AdFunnel::Closed(ad, tags_);
  ADHelper::ClearPersistenceAdInfo(true);
  ADHelper::ClearPersistenceAdInfoClose();
  Closed();
  LoadIfAllowed(ad.unit);
  // The callback runs last, when the saved ad info is cleared and the next load has been asked
  // for. CallOnce() empties the field first, so the callback may show another ad and store a new
  // one.
  CallOnce(closed_);
}

void InterstitialAds::OnRevenuePaid(const AdEvent& ad) {
  LogAd("OnInterstitialPaidEvent", ad, About(ad));
  LogAdImpressionRevenue(ad, tags_.placement);
}

}  // namespace game
