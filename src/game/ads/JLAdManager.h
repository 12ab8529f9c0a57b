#pragma once

#include <functional>
#include <string>

#include "engine/base/run/PerRun.h"
#include "framework/outside/Ads.h"
#include "game/ads/RewardedAd.h"
#include "game/ads/service/InterstitialAds.h"
#include "game/ads/service/RewardedAds.h"

namespace game {

enum class ADType { Reward = 1, FullScreen };

/// Shows ads for every feature of the game:
///
///     JLAdManager::Instance().ShowRewardedAD({
///         .placement = AdsTuKey::kBreakBubble,
///         .rewarded = [board = engine::Ref(this)] { if (board) board->FreeBubble(); },
///     });
class JLAdManager : public engine::Singleton<JLAdManager> {
 public:
  /// Starts the ad service. Further calls do nothing.
  void Init();
  void ShowADDebugWindow();

  void ShowRewardedAD(RewardedAd ad) { rewarded_.Show(std::move(ad)); }
  /// For features that give the same reward whether or not an ad was available.
  static constexpr bool kBackupAdFollows = true;
  void ShowRewardedAD(const std::string& placement, std::function<void()> pay, bool backupAdFollows = false) {
    ShowRewardedAD(
        {.placement = placement, .rewarded = pay, .rewardedWithoutAd = pay, .backupAdFollows = backupAdFollows});
  }
  bool HasCachedAds(ADType type) const;
  /// Loads a rewarded ad after a few seconds, so that it doesn't slow the start of the game.
  void PreloadAds();

  /// Ads that fill pauses in the game.
  InterstitialAds& Interstitials() { return interstitials_; }
  RewardedAds& Rewarded() { return rewarded_; }

  /// While true, features offer no ads.
  static bool BlockAds();
  static void SetBlockAds(bool block);
  /// Updates BlockAds() from the player's purchases and progress. Pages that offer advertisements call this when they
  /// open.
  static void UpdateAdBlock();
  /// For testers: pretends that no ad is ever loaded.
  static bool BlockAdCache();
  static void SetBlockAdCache(bool block);
  static bool IsCached(const framework::AdUnit& unit);
  /// Whether the player has bought the ad-free game.
  static bool NoAds();
  /// How many rewarded ads were started.
  static int RewardAdTimes();
  static void SetRewardAdTimes(int times);

 private:
  friend class Singleton<JLAdManager>;
  JLAdManager();
  ~JLAdManager() = default;

  AdFunnel::Tags tags_;
  InterstitialAds interstitials_{tags_};
  RewardedAds rewarded_{interstitials_, tags_};
  bool started_ = false;
};

}  // namespace game
