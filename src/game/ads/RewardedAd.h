#pragma once

#include <functional>
#include <string>

namespace game {

/// A request to show a rewarded ad. Each callback is called at most once, and none is called once a newer request has
/// replaced this one. The screen may be gone by then, so capture a Ref to it.
struct RewardedAd {
  /// Passed to `failed` if no ad was found.
  static constexpr int kNoAd = -1;

  std::string placement;  ///< one of AdsTuKey
  std::function<void()> rewarded;
  /// Called instead of `rewarded` if no ad is available but the player gets the reward anyway (see FallbackHandler).
  std::function<void()> rewardedWithoutAd;
  bool backupAdFollows = false;  ///< another ad may come after such a reward, once its dialog is closed
  /// Called if there is no reward. Codes other than kNoAd come from the ad service.
  std::function<void(int code)> failed;
  std::function<void()> shown, clicked, closed;
  /// Called if the device is offline or the last request was less than a second ago. No other callback follows.
  std::function<void()> refused;
  /// Whether to keep the player waiting while an ad is loaded.
  bool retryWhenNoCache = true;
  bool checkTimeTooShort = true;
};

}  // namespace game
