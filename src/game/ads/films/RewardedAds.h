#pragma once

#include <cstdint>
#include <functional>
#include <map>
#include <optional>
#include <string>

#include "engine/scene/Routine.h"
#include "engine/scene/Timers.h"
#include "framework/outside/Ads.h"
#include "game/ads/RewardedAd.h"
#include "game/ads/films/InterstitialAds.h"
#include "game/ads/reports/AdFunnel.h"

namespace game {

/// Keeps a film with a reward ready, and shows it to whoever asks. At any time one request waits for a film at most,
/// and one belongs to the film on the screen.
class RewardedAds {
 public:
  explicit RewardedAds(InterstitialAds& others) : others_(others) {}

  /// Hears the ad service from now on.
  void Start();
  void Show(RewardedAd ad);
  /// Looks for a film, if none is there and testers do not hide all ads.
  void Load();

  /// What is tried when the player asks and no film is there.
  struct Fallbacks {
    bool reward = false;    ///< it may be given without a film
    bool backupAd = false;  ///< another ad is looked for
  };
  void SetFallbacks(const Fallbacks& fallbacks) { fallbacks_ = fallbacks; }

 private:
  void Try(RewardedAd ad);
  void Begin(RewardedAd ad);
  void LookFor(RewardedAd ad);
  bool PayAnyway(RewardedAd& ad);
  engine::Routine FollowUp(std::string placement);
  void Request();
  std::optional<RewardedAd> StopWaiting();
  void GiveUp(RewardedAd& ad);
  void OnWaitedTooLong();

  /// The next film runs already.
  bool IsEarlier(const framework::AdEvent& film) const;
  RewardedAd& RequestOf(const framework::AdEvent& film);
  AdFunnel::Tags TagsOf(const framework::AdEvent& film);

  void OnLoaded(const framework::AdEvent& ad);
  void OnLoadFailed(const framework::AdEvent& ad);
  void OnDisplayed(const framework::AdEvent& ad);
  void OnDisplayFailed(const framework::AdEvent& ad);
  void OnClicked(const framework::AdEvent& ad);
  void OnRewarded(const framework::AdEvent& ad);
  void OnHidden(const framework::AdEvent& ad);
  void OnRevenuePaid(const framework::AdEvent& ad);

  void OnPaused(bool paused);
  void EndBeginning();
  double SecondsSinceAsked() const;

  InterstitialAds& others_;
  Fallbacks fallbacks_;
  std::optional<RewardedAd> waiting_;
  engine::Timers::Id patience_ = 0;  ///< of the request that waits
  RewardedAd showing_;
  int film_ = 0;                       ///< that it belongs to
  std::map<int, RewardedAd> earlier_;  ///< of the last films before it: something may still be told of them
  AdFunnel::Tags tags_;

  int failures_ = 0;  ///< of searches, one after the other
  std::optional<int64_t> lastRequestMs_;
  int64_t askedMs_ = 0;
  int64_t pausedMs_ = 0, awayMs_ = 0;  ///< while a film was about to begin
  engine::Timers::Id watchdog_ = 0;    ///< set while a film is about to begin
};

}  // namespace game
