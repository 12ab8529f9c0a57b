/*
 * Takes a player's request for a rewarded ad through to a reward or a refusal. Show() turns away
 * requests made offline or too soon, and Try() then shows a loaded ad or looks for one. A search
 * ends with the first of a loaded event, a failed event or a timeout; a loaded ad sends the
 * request through Try() again. Once an ad begins, its events are matched to its request by show
 * number, so late events of an older ad reach the older request. A second timer watches for ads
 * that never answer.
 */
#include "game/ads/service/RewardedAds.h"

#include <cstdlib>
#include <utility>

#include "engine/app/App.h"
#include "engine/base/run/Clock.h"
#include "engine/base/text/Format.h"
#include "framework/Framework.h"
#include "framework/forms/UIComponent.h"
#include "framework/outside/Outside.h"
#include "game/ads/ADHelper.h"
#include "game/ads/FallbackHandler.h"
#include "game/ads/JLAdManager.h"
#include "game/ads/reports/AdRevenue.h"
#include "game/ads/reports/BackupAdConstants.h"
#include "game/ads/service/AdCallbacks.h"
#include "game/analytics/events/AdEvents.h"
#include "game/analytics/events/UserProperties.h"
#include "game/analytics/experiments/ABTestHelper.h"
#include "game/core/GameEntry.h"
#include "game/core/LocalText.h"
#include "game/ui/UIExtension.h"
#include "game/ui/UIManager.h"
#include "game/ui/dialogs/rewards/RewardDialog.h"

namespace game {
namespace {

using framework::AdEvent;
using framework::AdFormat;
using framework::Outside;

constexpr const char *kNoAd = "30119", *kOffline = "30123";
constexpr std::chrono::seconds kBetweenRequests(1);
constexpr float kSecondsToFind = 12, kSecondsToBegin = 2, kSecondsToAnswer = 30;
constexpr int kMaxFailures = 10;
constexpr size_t kMaxEarlier = 5;

engine::UnixTime Now() {
  return engine::Clock::Instance().UnixMs();
}

double SecondsSince(engine::UnixTime time) {
  // The difference is in milliseconds, so 2500 becomes 2.5. It is negative if the clock was set
  // back after the given time.
  return static_cast<double>((Now() - time).count()) / 1000;
}

void Log(std::string_view text) {
  engine::Log::Info(text);
}
// For events of an ad: "Rewarded ad (unit) clicked"
void LogAd(const AdEvent& ad, std::string_view what) {
  Log(engine::Format("[JLAdManager] Rewarded ad {0} {1}", ad.unit.id, what));
}

void Toast(const char* key) {
  UIManager::Toast(LocalText(key));
}

// Blocks input for this long, replacing any earlier loading screen.
void BlockInput(float seconds) {
  UIManager::CloseLoading();
  UIManager::ShowLoading(seconds);
}

engine::Timers::Id After(double seconds, std::function<void()> action) {
  return engine::Timers::Instance().After(framework::Framework::Instance().Object(), seconds, std::move(action),
                                          engine::TimeKind::Real);
}

}  // namespace

void RewardedAds::Start() {
  const auto& experiments = ABTestHelper::Instance();
  // The order is that of the struct: first the reward, then the backup ad. This replaces whatever
  // SetFallbacks() set before Start().
  fallbacks_ = {experiments.IsInAdExp(), experiments.IsNeedAdFallback()};
  framework::Ads& service = Outside::Instance().Ads();
  const auto forward = [this](auto& signal, void (RewardedAds::*method)(const AdEvent&)) {
    ForwardEvents(AdFormat::Rewarded, signal, this, method);
  };
  forward(service.Loaded, &RewardedAds::OnLoaded);
  forward(service.LoadFailed, &RewardedAds::OnLoadFailed);
  forward(service.Displayed, &RewardedAds::OnDisplayed);
  forward(service.DisplayFailed, &RewardedAds::OnDisplayFailed);
  forward(service.Clicked, &RewardedAds::OnClicked);
  forward(service.Rewarded, &RewardedAds::OnRewarded);
  forward(service.Hidden, &RewardedAds::OnHidden);
  forward(service.RevenuePaid, &RewardedAds::OnRevenuePaid);
  engine::App::Instance().Paused.Add([this](bool paused) { OnPaused(paused); });
}

// From the request to the ad

void RewardedAds::Show(RewardedAd ad) {
  // Checked before the time is noted, so a request made offline doesn't make the next one count as
  // too soon.
  if (!Outside::Instance().Device().CheckNetworkState()) {
    AdFunnel::NothingToShow(ad.placement, AdFunnel::LoadFor::Backup, AdFunnel::NoFill::Offline);
    Toast(kOffline);
    Log("[JLAdManager]no net");
    return CallOnce(ad.refused);
  }
  // abs(): the clock may have been set back since the last request
  const engine::UnixTime now = Now();
  if (ad.checkTimeTooShort && lastRequest_ && std::chrono::abs(now - *lastRequest_) < kBetweenRequests) {
    Log(engine::Format("ShowRewardedAD-timestampTooShortCallBack-{0}", lastRequest_->time_since_epoch().count()));
    return CallOnce(ad.refused);
  }
  // Only accepted requests move this time. After one at 0 ms, those at 400 and 800 ms are refused,
  // but one at 1200 ms passes, as it is compared with 0 and not with 800.
  lastRequest_ = asked_ = now;
  Log(engine::Format("当前广告点击展示时间戳  : {0}", now.time_since_epoch().count()));
  BackupAdConstants::AfterAdBegin();
  Try(std::move(ad));
}

void RewardedAds::Try(RewardedAd ad) {
  AdFunnel::ShouldShow(AdsTuKey::kReward, ad.placement);
  if (JLAdManager::IsCached(AdsTuKey::kReward)) {
    Begin(std::move(ad));
  } else {
    LookFor(std::move(ad));
  }
}

void RewardedAds::Begin(RewardedAd ad) {
  // The old request is filed under its own number, so this has to come before both are replaced.
  // Before the first ad that number is 0, and the entry is just a placeholder, because IsEarlier()
  // never counts 0 as earlier.
  earlier_[showId_] = std::move(showing_);
  // The map is sorted by number, so the lowest goes first: with keys 0 to 5 there are six entries,
  // and 0 is dropped. This relies on show numbers that rise.
  if (earlier_.size() > kMaxEarlier) earlier_.erase(earlier_.begin());
  showing_ = std::move(ad);
  tags_.placement = showing_.placement;
  ADHelper::PersistenceAdInfo(AdsTuKey::kReward, tags_.placement, ADHelper::Awaited::EndAndClose);
  StopWatchdog();
  // If the ad is neither displayed, failed nor hidden within 30 seconds, another one is requested.
  // The request stays in place, so a late event still finds its callbacks.
  watchdog_ = After(kSecondsToAnswer, [this] {
    Log("未收到展示回调");
    Request();
  });
  showId_ = Outside::Instance().Ads().Show(AdsTuKey::kReward, tags_.placement);
  JLAdManager& manager = JLAdManager::Instance();
  // Counts ads that were asked to show, whether or not they are displayed later.
  manager.SetRewardAdTimes(manager.RewardAdTimes() + 1);
  TLog::ThinkingUserTotalAdTimes(manager.RewardAdTimes());
  Log("ShowRewardedAD-hasCachedAds-Show");
  BlockInput(kSecondsToBegin);
}

void RewardedAds::LookFor(RewardedAd ad) {
  // Started before the reward is given, so that the backup ad can load while the player looks at
  // the reward.
  if (fallbacks_.backupAd) interstitials_.LoadBackup(ad.placement);
  if (fallbacks_.reward && ad.rewardedWithoutAd && RewardWithoutAd(ad)) return;
  Log(ad.retryWhenNoCache ? "ShowRewardedAD-Retry" : "ShowRewardedAD-NoRetry-NoCache");
  if (!ad.retryWhenNoCache) {
    // The player gets the refusal right away. This load is for the next request.
    Request();
    return GiveUp(ad);
  }
  AdFunnel::Reload(AdsTuKey::kReward, ad.placement, AdFunnel::LoadFor::Retry);
  tags_.requestPlacement = ad.placement;
  // Cancels the timeout of a request that is still waiting, which would otherwise cut the new
  // search short. The new request takes its place.
  StopWaiting();
  waiting_ = std::move(ad);
  searchTimeout_ = After(kSecondsToFind, [this] { OnWaitedTooLong(); });
  BlockInput(kSecondsToFind);
  // Comes after the request is stored, because the load events look for it there.
  Request();
}

bool RewardedAds::RewardWithoutAd(RewardedAd& ad) {
  const bool given = FallbackHandler::ShouldFallbackAdError();
  AdFunnel::NothingToShow(ad.placement, AdFunnel::LoadFor::Backup,
                          given ? AdFunnel::NoFill::NotFound : AdFunnel::NoFill::NoFallback);
  AdFunnel::Fallback(tags_, given);
  if (!given) return false;
  CallOnce(ad.rewardedWithoutAd);
  // The backup ad is shown by a routine of its own, as it has to wait until the reward dialogs are
  // gone.
  if (fallbacks_.backupAd && ad.backupAdFollows) GameEntry::UI().Start(ShowBackupAfterReward(ad.placement));
  return true;
}

// The placement is passed by value because the routine outlives the request it came from.
engine::Routine RewardedAds::ShowBackupAfterReward(std::string placement) {
  co_await engine::Until([] { return !RewardDialog::HasPending(); });
  co_await engine::NextFrame();
  co_await engine::Until([] { return !UIExtension::HasUIForm<RewardDialog>(); });
  // Asked only now, after the waits, since the backup ad may have loaded in the meantime. If it
  // hasn't, nothing is shown.
  if (JLAdManager::IsCached(AdsTuKey::kInterBackup)) interstitials_.ShowBackupAD(placement);
}

void RewardedAds::ShowAfterReloadingAll(RewardedAd ad) {
  // This way in skips the checks for network and time in Show(), so it has to note the start time
  // itself.
  asked_ = Now();
  GameEntry::UI().Start(ReloadAll(std::move(ad)));
}

engine::Routine RewardedAds::ReloadAll(RewardedAd ad) {
  constexpr float kSecondsToReload = 10, kMaxSeconds = 11;
  const double start = engine::Clock::Instance().RealTime();
  Log("[JLAdManager] both rewarded ad has no cache.Begin load all ad.");
  UIManager::ShowLoading();
  // Set before the load begins, so that OnLoaded() can credit the ad to this placement. It is
  // cleared after the wait, so that later loads aren't credited to it.
  reloadedFor_ = ad.placement;
  AdFunnel::Reload(AdsTuKey::kReward, ad.placement, AdFunnel::LoadFor::Backup);
  Load();
  interstitials_.LoadBackup(ad.placement);
  // Waits the full ten seconds even if both ads are there sooner.
  co_await engine::Until([start] { return engine::Clock::Instance().RealTime() - start > kSecondsToReload; });
  BackupAdConstants::AfterBackupAdReload();
  reloadedFor_.clear();
  const bool isCached = JLAdManager::IsCached(AdsTuKey::kReward), hasBackup = interstitials_.HasBackup();
  // The wait normally ends just past 10 seconds. If the routine resumes only after 11.5, this is
  // true, but it changes only the reports: a loaded ad is still shown.
  const bool isTooLate = engine::Clock::Instance().RealTime() - start >= kMaxSeconds;
  Log(isTooLate ? "[JLAdManager] reload all ad time out." : "[JLAdManager] reload all ad done.");
  if (isTooLate) {
    // The first digit stands for the rewarded ad and the second for the backup, so "10" means that
    // only the rewarded ad was loaded.
    AdFunnel::ReloadTimedOut(engine::Format("{0}{1}", int{isCached}, int{hasBackup}), ad.placement);
  }
  UIManager::CloseLoading();
  if (isCached) {
    Log("[JLAdManager] after reload origin reward ad has cache.");
    Begin(std::move(ad));
    Log("[JLAdManager] after reload ShowRewardedAD Origin");
  } else if (hasBackup) {
    const std::string placement = ad.placement;
    // The reward callback is handed over as the one for closing, so the reward is paid when the
    // backup ad has left the screen.
    interstitials_.ShowBackupAD(placement, std::move(ad.rewarded));
  } else {
    Request();
    Log("test------ BackupInter no Ready");
    GiveUpAfterReloadingAll(ad);
  }
}

void RewardedAds::GiveUpAfterReloadingAll(RewardedAd& ad) {
  const bool online = Outside::Instance().Device().CheckNetworkState();
  // Depends on the backup fallback and not on the reward one, unlike LookFor(). Offline, no reward
  // is given without an ad, and the request fails below.
  if (fallbacks_.backupAd && online && ad.rewardedWithoutAd && RewardWithoutAd(ad)) return;
  AdFunnel::NothingToShow(ad.placement, AdFunnel::LoadFor::Backup,
                          online ? AdFunnel::NoFill::NotFound : AdFunnel::NoFill::Offline);
  if (!fallbacks_.backupAd) AdFunnel::Fallback(tags_, false);
  if (fallbacks_.backupAd && !online) Log("test------ no net");
  Toast(fallbacks_.backupAd && !online ? kOffline : kNoAd);
  CallOnce(ad.failed, int{RewardedAd::kNoAd});
}

void RewardedAds::Load() {
  if (JLAdManager::IsCached(AdsTuKey::kReward)) return Log("[JLAdManager] rewarded ad has cache.");
  // Testers' switch holds back only the loads that come through here. Request() asks the service
  // in any case, and a player's search uses it directly.
  if (!JLAdManager::BlockAdCache()) Request();
}

void RewardedAds::Request() {
  Log("[JLAdManager] loadRewardedAD " + AdsTuKey::kReward.id);
  Outside::Instance().Ads().Load(AdsTuKey::kReward);
  AdFunnel::Requested(AdsTuKey::kReward, tags_);
}

// Returns the request that was waiting for an ad, if any, and stops waiting.
std::optional<RewardedAd> RewardedAds::StopWaiting() {
  // The loaded event, the failed event and the timeout all come through here. The first one takes
  // the request and the others get nothing, so a request is answered only once.
  if (!waiting_) return std::nullopt;
  engine::Timers::Instance().Cancel(searchTimeout_);
  UIManager::CloseLoading();
  return std::exchange(waiting_, std::nullopt);
}

void RewardedAds::GiveUp(RewardedAd& ad) {
  if (ad.retryWhenNoCache) Log("ShowRewardedAD-RetryFail");
  AdFunnel::NoReward(tags_.requestPlacement);
  Toast(kNoAd);
  CallOnce(ad.failed, int{RewardedAd::kNoAd});
}

void RewardedAds::OnWaitedTooLong() {
  std::optional<RewardedAd> ad = StopWaiting();
  if (!ad) return;
  AdFunnel::RequestTimedOut(tags_);
  GiveUp(*ad);
}

// Events while loading

void RewardedAds::OnLoaded(const AdEvent& event) {
  Log("[JLAdManager] Rewarded ad loaded " + event.unit.id);
  // Reports the failures that came before this ad, so it has to run before the count is reset.
  AdFunnel::Filled(event, tags_, failures_);
  failures_ = 0;
  if (const std::string placement = std::exchange(reloadedFor_, ""); !placement.empty()) {
    AdFunnel::ReloadFilled(AdsTuKey::kReward, placement);
    Log("[JLAdManager] origin rewarded ad reload success.");
  }
  std::optional<RewardedAd> ad = StopWaiting();
  if (!ad) return;
  BackupAdConstants::AfterOriginAdReload();
  Log(engine::Format("ShowRewardedAD-Retry-SuccessBlock-IsLoading{0}", true));
  // Keeps the request from searching a second time. If the ad turns out not to be cached after
  // all, LookFor() gives up instead of waiting again.
  ad->retryWhenNoCache = false;
  Try(std::move(*ad));
}

void RewardedAds::OnLoadFailed(const AdEvent& event) {
  LogAd(event, engine::Format("failed to load with error code: {0}", event.errorCode));
  // The delay doubles: 2 seconds after the first failure, 4 after the second, and 512 after the
  // ninth. From the tenth on no retry is planned, until a loaded ad resets the count.
  if (++failures_ < kMaxFailures) {
    After(1 << failures_, [this] {
      Log("[JLAdManager] LoadRewardAdDelay begin");
      Load();
    });
  }
  if (!std::exchange(reloadedFor_, "").empty()) Log("[JLAdManager] origin rewarded ad reload fail.");
  // The player's wait ends at the first failure. The retry planned above goes on in the background
  // for later requests.
  std::optional<RewardedAd> ad = StopWaiting();
  AdFunnel::RequestFailed(event, tags_, ad.has_value());
  if (!ad) return;
  Log("ShowRewardedAD-Retry-failBlock-IsLoading");
  const bool online = Outside::Instance().Device().CheckNetworkState();
  AdFunnel::NothingToShow(ad->placement, AdFunnel::LoadFor::Retry,
                          online ? AdFunnel::NoFill::NotFound : AdFunnel::NoFill::Offline);
  GiveUp(*ad);
}

// Events of an ad being shown

bool RewardedAds::IsEarlier(const AdEvent& event) const {
  // With 7 as the current number, an event with 6 is earlier, while 7 and 0 count as current. An
  // event without a number is thus taken to be about the latest ad.
  return event.showId != 0 && event.showId != showId_;
}

RewardedAd& RewardedAds::RequestOf(const AdEvent& event) {
  // A number that is no longer in the map gets a default request there, so the handlers always
  // have one to work with.
  return IsEarlier(event) ? earlier_[event.showId] : showing_;
}

AdFunnel::Tags RewardedAds::TagsOf(const AdEvent& event) {
  AdFunnel::Tags tags = tags_;
  tags.placement = RequestOf(event).placement;
  return tags;
}

void RewardedAds::OnDisplayed(const AdEvent& event) {
  Log(engine::Format("[JLAdManager] rewarded ad {0} displayed ", event.unit.id));
  AdFunnel::Displayed(event, TagsOf(event));
  // A late event of an older ad must not close the loading screen or stop the watchdog of the
  // current one.
  if (!IsEarlier(event)) {
    ADHelper::OnShowReplacePlatform(event.network);
    UIManager::CloseLoading();
    // Negative if the clock was set back meanwhile
    if (const double seconds = SecondsSince(asked_ + away_); seconds >= 0) {
      // Time away from the game doesn't count: asked at 100 s, away for 3 s and displayed at 108 s
      // gives 5 s.
      AdFunnel::ShownAfter(tags_, seconds);
      Log(engine::Format("展示广告成功时间戳 : {0}", Now().time_since_epoch().count()));
    }
    // Has to follow the measurement above, because it sets the time away back to zero.
    StopWatchdog();
  }
  CallOnce(RequestOf(event).shown);
}

void RewardedAds::OnDisplayFailed(const AdEvent& event) {
  const std::string problem = engine::Format("failed to display with error code: {0}", event.errorCode);
  LogAd(event, problem);
  Log("Rewarded ad " + problem);
  AdFunnel::DisplayFailed(event, TagsOf(event), SecondsSince(asked_));
  if (!IsEarlier(event)) {
    ADHelper::ClearPersistenceAdInfo(false);
    UIManager::CloseLoading();
    Toast(kNoAd);
    StopWatchdog();
    Load();
  }
  RewardedAd& ad = RequestOf(event);
  // A failed ad can't pay any more, even if a reward event still arrives for it. OnRewarded() does
  // the reverse and drops the failure callback, so a request gets one outcome or the other.
  ad.rewarded = nullptr;
  CallOnce(ad.failed, int{event.errorCode});
}

void RewardedAds::OnClicked(const AdEvent& event) {
  LogAd(event, "clicked");
  AdFunnel::Clicked(event, TagsOf(event));
  CallOnce(RequestOf(event).clicked);
}

void RewardedAds::OnRewarded(const AdEvent& event) {
  LogAd(event, "received reward");
  AdFunnel::Rewarded(event, TagsOf(event));
  if (!IsEarlier(event)) ADHelper::ClearPersistenceAdInfo(true);
  RewardedAd& ad = RequestOf(event);
  ad.failed = nullptr;
  CallOnce(ad.rewarded);
}

void RewardedAds::OnHidden(const AdEvent& event) {
  LogAd(event, "dismissed");
  Log(JLAdManager::BlockAdCache() ? "JLAdManager_BackupAd block ad auto cache in TEST"
                                  : "JLAdManager_BackupAd ad auto cache ");
  AdFunnel::Closed(event, TagsOf(event));
  if (!IsEarlier(event)) {
    ADHelper::ClearPersistenceAdInfoClose();
    UIManager::CloseLoading();
    StopWatchdog();
    Load();
  }
  // Runs last because the callback may start the next ad, whose watchdog and loading screen the
  // steps above would otherwise take away.
  CallOnce(RequestOf(event).closed);
}

void RewardedAds::OnRevenuePaid(const AdEvent& event) {
  // Uses the placement of the event's own request, as the payment may be reported after another ad
  // has begun.
  LogAdImpressionRevenue(event, RequestOf(event).placement);
}

void RewardedAds::OnPaused(bool paused) {
  // Pauses count only while an ad is starting. Once it is displayed the watchdog is 0, so the time
  // spent watching it isn't added.
  if (watchdog_ == 0) return;
  if (paused) {
    paused_ = Now();
    Log(engine::Format("播放广告后台了 当前时间戳 : {0}", paused_.time_since_epoch().count()));
    TLog::VxgAdShownTimeBackstage(tags_.placement);
  } else {
    away_ += Now() - paused_;
    Log(engine::Format("播放广告后台总时间 : {0:F1}", static_cast<double>(away_.count()) / 1000));
  }
}

void RewardedAds::StopWatchdog() {
  // The id becomes 0 as the timer is cancelled, which tells OnPaused() that no ad is starting.
  // Begin() also calls this, so each ad starts with no time away.
  engine::Timers::Instance().Cancel(std::exchange(watchdog_, 0));
  away_ = {};
}

}  // namespace game
