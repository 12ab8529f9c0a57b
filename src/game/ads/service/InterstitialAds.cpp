#include "game/ads/service/InterstitialAds.h"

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

framework::Ads& Service() {
  return framework::Outside::Instance().AdsFor(AdFormat::Interstitial);
}

}  // namespace

void InterstitialAds::Start() {
  const auto forward = [this](auto& signal, const char* name, void (InterstitialAds::*method)(const AdEvent&)) {
    ForwardEvents(AdFormat::Interstitial, signal, name, this, method);
  };
  forward(Service().Loaded, "loaded", &InterstitialAds::OnLoaded);
  forward(Service().LoadFailed, "not found", &InterstitialAds::OnLoadFailed);
  forward(Service().Displayed, "displayed", &InterstitialAds::OnDisplayed);
  forward(Service().DisplayFailed, "not displayed", &InterstitialAds::OnDisplayFailed);
  forward(Service().Clicked, "clicked", &InterstitialAds::OnClicked);
  forward(Service().Hidden, "closed", &InterstitialAds::OnHidden);
  forward(Service().RevenuePaid, "paid", &InterstitialAds::OnRevenuePaid);
}

void InterstitialAds::Load(const framework::AdUnit& unit) {
  if (Service().Ready(unit)) return;
  DebugLogHelper::RawLogCommond("开始请求插屏广告");
  AdFunnel::Requested(unit, tags_);
  Service().Load(unit);
}

void InterstitialAds::LoadIfAllowed(const framework::AdUnit& unit) {
  if (couldRequest_ && couldRequest_()) Load(unit);
}

bool InterstitialAds::Show(const std::string& placement, std::function<void()> closed) {
  DebugLogHelper::RawLogCommond("满足展示插屏广告的条件，尝试展示");
  AdFunnel::ShouldShow(AdsTuKey::kInter, placement);
  if (!JLAdManager::IsCached(AdsTuKey::kInter)) {
    LoadIfAllowed(AdsTuKey::kInter);
    return false;
  }
  closed_ = std::move(closed);
  ADHelper::PersistenceAdInfo(AdsTuKey::kInter, placement, ADHelper::Awaited::EndAndClose);
  Begin(AdsTuKey::kInter, placement);
  return true;
}

void InterstitialAds::Begin(const framework::AdUnit& unit, const std::string& placement) {
  DebugLogHelper::RawLogCommond("插屏广告有缓存，开始展示插屏广告");
  tags_.placement = placement;
  Service().Show(unit, placement);
}

void InterstitialAds::LoadBackup(const std::string& placement) {
  backupFailures_ = 0;
  backupPlacement_ = placement;
  AdFunnel::Reload(AdsTuKey::kInterBackup, placement, AdFunnel::LoadFor::Backup);
  Load(AdsTuKey::kInterBackup);
}

void InterstitialAds::ShowBackup(const std::string& placement) {
  if (!JLAdManager::IsCached(AdsTuKey::kInterBackup)) return;
  constexpr float kSecondsToBegin = 2;
  ADHelper::PersistenceAdInfo(AdsTuKey::kInterBackup, placement, ADHelper::Awaited::End);
  Begin(AdsTuKey::kInterBackup, placement);
  UIManager::ShowLoading(kSecondsToBegin);
}

void InterstitialAds::OnLoaded(const AdEvent& ad) {
  DebugLogHelper::RawLogCommond("插屏广告加载成功");
  AdFunnel::FilledInterstitial(ad, tags_);
  if (ad.unit == AdsTuKey::kInterBackup) AdFunnel::ReloadFilled(ad.unit, backupPlacement_);
  backupFailures_ = 0;
}

void InterstitialAds::OnLoadFailed(const AdEvent& ad) {
  DebugLogHelper::RawLogCommond(engine::Format("插屏广告加载失败, 原因：{0}", ad.errorCode));
  if (ad.unit != AdsTuKey::kInterBackup || ++backupFailures_ >= kMaxBackupFailures) return;
  const int delay = 1 << backupFailures_;
  DebugLogHelper::RawLogCommond(engine::Format("预计{0}s后重新加载插屏广告", delay));
  engine::Timers::Instance().After(
      framework::Framework::Instance().Object(), delay, [this] { LoadIfAllowed(AdsTuKey::kInter); },
      engine::TimeKind::Real);
}

void InterstitialAds::OnDisplayed(const AdEvent& ad) {
  DebugLogHelper::RawLogCommond("插屏广告展示成功");
  AdFunnel::Displayed(ad, tags_);
  ADHelper::OnShowReplacePlatform(ad.network);
}

void InterstitialAds::OnDisplayFailed(const AdEvent& ad) {
  DebugLogHelper::RawLogCommond(engine::Format("插屏广告展示失败，错误码：{0}", ad.errorCode));
  LoadIfAllowed(ad.unit);
  ADHelper::ClearPersistenceAdInfo(false);
}

void InterstitialAds::OnClicked(const AdEvent& ad) {
  DebugLogHelper::RawLogCommond("插屏广告点击");
  AdFunnel::Clicked(ad, tags_);
}

void InterstitialAds::OnHidden(const AdEvent& ad) {
  AdFunnel::Closed(ad, tags_);
  ADHelper::ClearPersistenceAdInfo(true);
  ADHelper::ClearPersistenceAdInfoClose();
  Closed();
  LoadIfAllowed(ad.unit);
  CallOnce(closed_);
}

void InterstitialAds::OnRevenuePaid(const AdEvent& ad) {
  ReportAdRevenue(ad, tags_.placement);
}

}  // namespace game
