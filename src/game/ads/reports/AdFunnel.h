#pragma once

#include <map>
#include <string>
#include <string_view>

#include "framework/outside/Ads.h"

/// Reports every step in the life of an ad, from the request to the reward, to analytics and our usage statistics.
namespace game::AdFunnel {

/// Details that the ad service's events lack. Both kinds of ads share them.
struct Tags {
  std::string requestPlacement = "loading_request";      ///< the placement an ad is loaded for
  std::string placement;                                 ///< the placement that shows an ad
  std::map<framework::AdFormat, std::string> searchIds;  ///< of the last request for each kind of ad
};

// Loading an ad
/// Gives the request a new search id.
void Requested(const framework::AdUnit& unit, Tags& tags);
/// `failures` is the number of failed requests before this one.
void Filled(const framework::AdEvent& ad, const Tags& tags, int failures);
void FilledInterstitial(const framework::AdEvent& ad, const Tags& tags);
void RequestFailed(const framework::AdEvent& ad, const Tags& tags, bool playerWaits);
void RequestTimedOut(const Tags& tags);

/// Why an ad is loaded while the player waits.
enum class LoadFor { Retry, Backup };
void Reload(const framework::AdUnit& unit, std::string_view placement, LoadFor why);
void ReloadFilled(const framework::AdUnit& unit, std::string_view placement);
/// `cached` has a 1 or a 0 for the rewarded ad and for the backup ad.
void ReloadTimedOut(std::string_view cached, std::string_view placement);

// Showing an ad
void ShouldShow(const framework::AdUnit& unit, std::string_view placement);
void Displayed(const framework::AdEvent& ad, const Tags& tags);
void DisplayFailed(const framework::AdEvent& ad, const Tags& tags, double seconds);
/// `seconds` is how long the player waited for the ad to appear.
void ShownAfter(const Tags& tags, double seconds);
void Clicked(const framework::AdEvent& ad, const Tags& tags);
void Rewarded(const framework::AdEvent& ad, const Tags& tags);
void Closed(const framework::AdEvent& ad, const Tags& tags);

// No ad to show
enum class NoFill { Offline = 1, NotFound, NoFallback };
void NothingToShow(std::string_view placement, LoadFor tried, NoFill why);
void NoReward(std::string_view placement);
/// `granted` tells whether the player got the reward without an ad.
void Fallback(const Tags& tags, bool granted);

}  // namespace game::AdFunnel
