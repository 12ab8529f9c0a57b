#pragma once

#include <string>
#include <utility>

/// How the ad service of the game's own maker describes its ads and reports their events.
namespace framework {

struct AdInfo {
  std::string AdUnitIdentifier, NetworkName, NetworkPlacement, CreativeIdentifier, Placement;
  double Revenue = 0;

  std::string ToString() const;
};

enum QNAdError { QNAD_ERROR_LOAD_UNKNOWN, QNAD_ERROR_NO_CACHE, QNAD_ERROR_LOAD_FAIL };

/// Base of all listeners. Each writes what it hears to the log, after the number of its ad unit.
class QNAdListener {
 public:
  explicit QNAdListener(int slot) : adSlot(slot) {}
  virtual ~QNAdListener() = default;

  const int adSlot;

 protected:
  void Log(const std::string& event) const;
};

/// Hears how the search for an ad ends.
class QNAdLoadListener : public QNAdListener {
 public:
  using QNAdListener::QNAdListener;
  virtual void OnSuccess() { Log("onSuccess(Fetch)"); }
  virtual void OnFailed() { Log("onFailed"); }
};

/// Hears what happens to a banner.
class QNBannerAdListener : public QNAdListener {
 public:
  using QNAdListener::QNAdListener;
  virtual void OnFailed(QNAdError error);
  virtual void OnShown(const AdInfo&) { Log("onShown"); }
  virtual void OnClick(const AdInfo&) { Log("onAdsClick"); }
};

class QNInterstitialAdListener : public QNBannerAdListener {
 public:
  using QNBannerAdListener::QNBannerAdListener;
  virtual void OnClose(const AdInfo&) { Log("onAdsClose"); }
};
class QNAppOpenAdListener : public QNInterstitialAdListener {
 public:
  using QNInterstitialAdListener::QNInterstitialAdListener;
};

class QNRewardedVideoAdListener : public QNInterstitialAdListener {
 public:
  using QNInterstitialAdListener::QNInterstitialAdListener;
  virtual void OnReward(float rewardNum, const std::string& rewardName, const AdInfo& ad);
  virtual void OnEnhancedRewarded(const std::string& rewardScene, float rewardNum, const std::string& rewardName);
};

/// Remembers who is going to show the ad, and tells them if none was found.
template <class Listener>
class ShowLoadListener : public QNAdLoadListener {
 public:
  ShowLoadListener(int slot, Listener& listener) : QNAdLoadListener(slot), listener_(listener) {}
  void OnSuccess() override {}
  void OnFailed() override { listener_.OnFailed(QNAD_ERROR_LOAD_FAIL); }

 private:
  Listener& listener_;
};
using RewardAdLoadListener = ShowLoadListener<QNRewardedVideoAdListener>;
using InterstitialAdLoadListener = ShowLoadListener<QNInterstitialAdListener>;
using BannerAdLoadListener = ShowLoadListener<QNBannerAdListener>;

/// Tells nobody: the game starts without an ad.
class AppOpenAdLoadListener : public ShowLoadListener<QNAppOpenAdListener> {
 public:
  using ShowLoadListener::ShowLoadListener;
  void OnFailed() override {}
};

}  // namespace framework
