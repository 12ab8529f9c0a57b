#pragma once

#include <cstdint>
#include <functional>
#include <map>
#include <optional>
#include <string>

#include "engine/base/run/DateTime.h"
#include "engine/scene/Routine.h"
#include "engine/scene/Timers.h"
#include "framework/outside/Ads.h"
#include "game/ads/RewardedAd.h"
#include "game/ads/reports/AdFunnel.h"
#include "game/ads/service/InterstitialAds.h"

namespace game {

/// Keeps a rewarded ad loaded and shows it on request. At most one request waits for an ad to load, and at most one
/// belongs to the ad on the screen.
class RewardedAds {
 public:
  RewardedAds(InterstitialAds& others, AdFunnel::Tags& tags) : interstitials_(others), tags_(tags) {}

  /// Connects to the ad service.
  void Start();
  void Show(RewardedAd ad);
  /// Loads a rewarded ad and a backup ad while the player waits for ten seconds, and shows the better one. The backup
  /// ad pays the reward when it is closed.
  void ShowAfterReloadingAll(RewardedAd ad);
  /// Loads an ad unless one is loaded already or testers have switched ads off.
  void Load();

  /// What to try if the player asks for an ad and none is loaded.
  struct Fallbacks {
    bool reward = false;    ///< the reward may be given without an ad
    bool backupAd = false;  ///< a backup ad is loaded to show after the reward
  };
  void SetFallbacks(const Fallbacks& fallbacks) { fallbacks_ = fallbacks; }

 private:
  void Try(RewardedAd ad);
  void Begin(RewardedAd ad);
  void LookFor(RewardedAd ad);
  bool RewardWithoutAd(RewardedAd& ad);
  engine::Routine ReloadAll(RewardedAd ad);
  void GiveUpAfterReloadingAll(RewardedAd& ad);
  engine::Routine ShowBackupAfterReward(std::string placement);
  void Request();
  std::optional<RewardedAd> StopWaiting();
  void GiveUp(RewardedAd& ad);
  void OnWaitedTooLong();

  /// Whether the event belongs to an ad before the current one.
  bool IsEarlier(const framework::AdEvent& event) const;
  RewardedAd& RequestOf(const framework::AdEvent& event);
  AdFunnel::Tags TagsOf(const framework::AdEvent& event);

  void OnLoaded(const framework::AdEvent& event);
  void OnLoadFailed(const framework::AdEvent& event);
  void OnDisplayed(const framework::AdEvent& event);
  void OnDisplayFailed(const framework::AdEvent& event);
  void OnClicked(const framework::AdEvent& event);
  void OnRewarded(const framework::AdEvent& event);
  void OnHidden(const framework::AdEvent& event);
  void OnRevenuePaid(const framework::AdEvent& event);

  void OnPaused(bool paused);
  void StopWatchdog();

  InterstitialAds& interstitials_;
  Fallbacks fallbacks_;
  std::optional<RewardedAd> waiting_;
  engine::Timers::Id searchTimeout_ = 0;  ///< times out `waiting_`
  RewardedAd showing_;
  int showId_ = 0;                     ///< number of the ad that `showing_` belongs to
  std::map<int, RewardedAd> earlier_;  ///< requests of the last few ads, whose events may still arrive
  AdFunnel::Tags& tags_;

  int failures_ = 0;         ///< failed loads in a row
  std::string reloadedFor_;  ///< the placement for which all ads are being loaded
  std::optional<engine::UnixTime> lastRequest_;
  engine::UnixTime asked_, paused_;
  std::chrono::milliseconds away_{};  ///< time away from the game while an ad was starting
  engine::Timers::Id watchdog_ = 0;   ///< set while an ad is starting
};

}  // namespace game
