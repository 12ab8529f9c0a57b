#pragma once

#include <functional>
#include <optional>
#include <string>

#include "engine/base/links/Signal.h"
#include "framework/outside/Ads.h"
#include "game/ads/AdsTuKey.h"
#include "game/ads/reports/AdFunnel.h"
#include "game/ads/service/BackupAd.h"

namespace game {

/// Shows ads that fill a pause in the game, and the backup ad that follows a reward given without one.
class InterstitialAds {
 public:
  explicit InterstitialAds(AdFunnel::Tags& tags) : tags_(tags) {}

  /// Fired when an ad has left the screen.
  engine::Signal<> Closed;

  /// Connects to the ad service.
  void Start();

  /// Sets the rule that decides whether ads for pauses may be loaded. Without a rule none are loaded automatically.
  void SetCouldRequestAd(std::function<bool()> rule) { couldRequest_ = std::move(rule); }
  void Load(const framework::AdUnit& unit = AdsTuKey::kInter);
  /// Returns false if no ad is loaded, and starts loading one. `closed` is called when the ad has left the screen.
  bool Show(const std::string& placement, std::function<void()> closed = nullptr);

  // The backup ad after a reward
  void LoadBackup(const std::string& placement);
  bool HasBackup() const { return backup_ && backup_->IsReady(); }
  /// Only for when a backup ad is loaded.
  void ShowBackupAD(const std::string& placement, std::function<void()> closed = nullptr);

 private:
  void Begin(const framework::AdUnit& unit, const std::string& placement);
  void LoadIfAllowed(const framework::AdUnit& unit);
  void OnBackupFailed();

  void OnLoaded(const framework::AdEvent& ad);
  void OnLoadFailed(const framework::AdEvent& ad);
  void OnDisplayed(const framework::AdEvent& ad);
  void OnDisplayFailed(const framework::AdEvent& ad);
  void OnClicked(const framework::AdEvent& ad);
  void OnHidden(const framework::AdEvent& ad);
  void OnRevenuePaid(const framework::AdEvent& ad);

  std::function<bool()> couldRequest_;
  std::function<void()> closed_;
  std::optional<BackupInterAd> backup_;
  int backupFailures_ = 0;
  AdFunnel::Tags& tags_;
};

}  // namespace game
