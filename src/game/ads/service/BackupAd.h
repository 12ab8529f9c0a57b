#pragma once

#include <functional>
#include <string>

#include "framework/outside/Ads.h"

namespace game {

/// A second ad unit, which is loaded on request in case the first one has no ad. At most one request waits at a time.
class BackupAd {
 public:
  using AdLoadSuccess = std::function<void(const std::string& unit)>;
  using AdLoadFail = std::function<void(const std::string& unit, int code)>;

  BackupAd(const BackupAd&) = delete;
  const std::string& GetAdUnitId() const { return unit_.id; }
  bool IsLoading() const { return isLoading_; }
  /// Also true if testers hide all ads.
  bool IsReady() const;

 protected:
  /// `tag` begins its lines in the log, and `kind` names the ads there.
  BackupAd(framework::AdUnit unit, const char* tag, const char* kind);
  ~BackupAd();

  /// Calls one of the two when the search is over. Fails at once, with code 0, while another request waits.
  void Load(AdLoadSuccess onSuccess, AdLoadFail onFail);
  void Show() const;
  /// Forgets the request, and hears no more of the ad service.
  void Disconnect();

 private:
  void Log(const std::string& what) const;
  void OnLoaded(const framework::AdEvent& ad);
  void OnLoadFailed(const framework::AdEvent& ad);

  const framework::AdUnit unit_;
  const char *tag_, *kind_;
  bool isLoading_ = false;
  AdLoadSuccess successCallback_;
  AdLoadFail failCallbacks_;
};

/// The ad that may follow a reward given without one.
class BackupInterAd : public BackupAd {
 public:
  explicit BackupInterAd(framework::AdUnit unit)
      : BackupAd(std::move(unit), "JLAdManager_BackupAd_InterAd", "Interstitial") {}
  void LoadInterstitialAd(AdLoadSuccess onSuccess, AdLoadFail onFail) { Load(std::move(onSuccess), std::move(onFail)); }
  void ShowInterstitialAd() const { Show(); }
};

class BackupRewardedAd : public BackupAd {
 public:
  explicit BackupRewardedAd(framework::AdUnit unit)
      : BackupAd(std::move(unit), "JLAdManager_BackupAd_RewardedAd", "Rewarded") {}
  void LoadRewardedAd(AdLoadSuccess onSuccess, AdLoadFail onFail) { Load(std::move(onSuccess), std::move(onFail)); }
  void ShowRewardedAd() const { Show(); }
  void Cleanup() { Disconnect(); }
};

}  // namespace game
