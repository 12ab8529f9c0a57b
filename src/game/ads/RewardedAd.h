#pragma once

#include <functional>
#include <string>

namespace game {

/// A request for a film that pays a reward. Of what it brings, every one is called once at most; without a network, or
/// when a newer request takes its place, none is.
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
