#pragma once

#include <functional>
#include <string>

namespace game {

/// A request for a film that pays a reward. Each function is called at most once; none is when a newer request takes
/// the place of this one. A screen may be gone by then: capture a Ref to it.
struct RewardedAd {
  /// The code of a request for which there is no film.
  static constexpr int kNoFilm = -1;

  std::string placement;  ///< one of AdsTuKey
  std::function<void()> rewarded;
  /// Takes the place of `rewarded` now and then when there is no film: the player is paid all the same, and another ad
  /// follows as soon as he has seen what he got.
  std::function<void()> paysAnyway;
  /// There is no reward. Codes other than kNoFilm come from the ad service.
  std::function<void(int code)> failed;
  std::function<void()> shown, clicked, closed;
  /// Asked again within a second, or without a network; nothing else will be called.
  std::function<void()> refused;
  /// While none is there, the player may wait for a film.
  bool retryWhenNoCache = true;
  bool checkTimeTooShort = true;
};

}  // namespace game
