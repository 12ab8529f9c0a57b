#pragma once

#include <string>
#include <string_view>

#include "framework/outside/Ads.h"

/// Tells the records and the maker's statistics of every step in the life of an ad.
namespace game::AdFunnel {

/// What they tell besides what the ad service says.
struct Tags {
  std::string requestPlacement = "loading_request";  ///< for which one is looked
  std::string placement;                             ///< that shows one
  std::string searchId;
  bool waitedFor = false;  ///< the player asked before it was found
};

// Looking for one
/// Gives the search its id.
void Requested(const framework::AdUnit& unit, Tags& tags);
/// `failures` is how many searches before found nothing.
void Filled(const framework::AdEvent& ad, const Tags& tags, int failures);
void FilledInterstitial(const framework::AdEvent& ad, const Tags& tags);
void RequestFailed(const framework::AdEvent& ad, const Tags& tags, bool playerWaits);
void RequestTimedOut(const Tags& tags);

/// For whom is looked while the player is there.
enum class LoadFor { Retry, Backup };
void Reload(const framework::AdUnit& unit, std::string_view placement, LoadFor why);
void ReloadFilled(const framework::AdUnit& unit, std::string_view placement);

// Showing one
void ShouldShow(const framework::AdUnit& unit, std::string_view placement);
void Displayed(const framework::AdEvent& ad, const Tags& tags);
void DisplayFailed(const framework::AdEvent& ad, const Tags& tags, double seconds);
/// How long the player waited for the first picture.
void ShownAfter(const Tags& tags, double seconds);
void Clicked(const framework::AdEvent& ad, const Tags& tags);
void Rewarded(const framework::AdEvent& ad, const Tags& tags);
void Closed(const framework::AdEvent& ad, const Tags& tags);

// There is none to show
enum class NoFill { Offline = 1, NotFound, NoFallback };
void NothingToShow(std::string_view placement, LoadFor tried, NoFill why);
void NoReward(std::string_view placement);
/// The reward may have been given all the same.
void Fallback(const Tags& tags, bool granted);

}  // namespace game::AdFunnel
