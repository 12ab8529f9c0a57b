#pragma once

#include <functional>
#include <string>

#include "engine/base/links/Signal.h"
#include "framework/outside/Ads.h"
#include "game/ads/AdsTuKey.h"
#include "game/ads/reports/AdFunnel.h"

namespace game {

/// Ads that fill a pause of the game, and one of the same kind that follows a reward given without a film.
class InterstitialAds {
 public:
  /// One has left the screen.
  engine::Signal<> Closed;

  /// Hears the ad service from now on.
  void Start();

  /// Whether ads for pauses may be looked for now. While nobody has set this rule they may not.
  void SetCouldRequestAd(std::function<bool()> rule) { couldRequest_ = std::move(rule); }
  void Load(const framework::AdUnit& unit = AdsTuKey::kInter);
  /// False when none is there; then one is looked for. `closed` is called when it has left the screen.
  bool Show(const std::string& placement, std::function<void()> closed = nullptr);

  // The one that follows a reward
  void LoadBackup(const std::string& placement);
  /// Nothing happens when none was found.
  void ShowBackup(const std::string& placement);

 private:
  void Begin(const framework::AdUnit& unit, const std::string& placement);
  void LoadIfAllowed(const framework::AdUnit& unit);

  void OnLoaded(const framework::AdEvent& ad);
  void OnLoadFailed(const framework::AdEvent& ad);
  void OnDisplayed(const framework::AdEvent& ad);
  void OnDisplayFailed(const framework::AdEvent& ad);
  void OnClicked(const framework::AdEvent& ad);
  void OnHidden(const framework::AdEvent& ad);
  void OnRevenuePaid(const framework::AdEvent& ad);

  std::function<bool()> couldRequest_;
  std::function<void()> closed_;
  std::string backupPlacement_;
  int backupFailures_ = 0;
  AdFunnel::Tags tags_;
};

}  // namespace game
