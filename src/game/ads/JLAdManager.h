#pragma once

#include <functional>
#include <string>

#include "engine/base/run/PerRun.h"
#include "framework/outside/Ads.h"
#include "game/ads/AdsTuKey.h"
#include "game/ads/RewardedAd.h"
#include "game/ads/films/InterstitialAds.h"
#include "game/ads/films/RewardedAds.h"

namespace game {

enum class ADType { Reward = 1, FullScreen };

/// Ads for every feature of the game:
///
///     JLAdManager::Instance().ShowRewardedAD({
///         .placement = AdsTuKey::kBreakBubble,
///         .rewarded = [board = engine::Ref(this)] { if (board) board->FreeBubble(); },
///     });
class JLAdManager : public engine::Singleton<JLAdManager> {
 public:
  /// Starts the ad service; the first time only.
  void Init();
  void ShowADDebugWindow();

  void ShowRewardedAD(RewardedAd ad) { rewarded_.Show(std::move(ad)); }
  /// For a feature that pays the same with a film and without one.
  void ShowRewardedAD(const std::string& placement, std::function<void()> pay) {
    ShowRewardedAD({.placement = placement, .rewarded = pay, .paysAnyway = pay});
  }
  bool HasCachedAds(ADType type) const;
  /// Looks for a film in some seconds: not while the game is still busy with its start.
  void PreloadAds();

  /// Ads that fill pauses.
  InterstitialAds& Interstitials() { return interstitials_; }
  RewardedAds& Rewarded() { return rewarded_; }

  /// Features offer no ads.
  static bool BlockAds();
  static void SetBlockAds(bool block);
  /// Decides it anew, by what the player has bought and reached.
  static void UpdateAdBlock();
  /// For testers: as if no ad were ever there.
  static bool BlockAdCache();
  static void SetBlockAdCache(bool block);
  static bool IsCached(const framework::AdUnit& unit);
  /// The player has bought a game without ads.
  static bool NoAds();
  /// How many rewarded films have begun.
  static int RewardAdTimes();
  static void SetRewardAdTimes(int times);

 private:
  friend class Singleton<JLAdManager>;
  JLAdManager();
  ~JLAdManager() = default;

  InterstitialAds interstitials_;
  RewardedAds rewarded_{interstitials_};
  bool started_ = false;
};

}  // namespace game
