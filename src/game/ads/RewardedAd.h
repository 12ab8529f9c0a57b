#pragma once

#include <functional>
#include <string>

namespace game {

/// A request for a film that pays a reward. Each function is called at most once; none is without a network, or when a
/// newer request takes the place of this one. A screen may be gone by then: capture a Ref to it.
struct RewardedAd {
  /// How a request fails.
  enum Failure {
    NoReward = -1,      ///< there is no film
    GrantedAnyway = 1,  ///< there is no film, but the player gets the reward; `ShowBackupAD` may follow it
  };

  std::string placement;  ///< one of AdsTuKey
  std::function<void()> rewarded;
  /// Any other code comes from the ad service, and means no reward.
  std::function<void(int code)> failed;
  std::function<void()> shown, clicked, closed;
  /// Asked again within a second; nothing else will be called.
  std::function<void()> tooSoon;
  /// While none is there, the player may wait for a film.
  bool retryWhenNoCache = true;
  bool checkTimeTooShort = true;
};

}  // namespace game
