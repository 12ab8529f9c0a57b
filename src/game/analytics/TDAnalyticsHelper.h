#pragma once

#include <string_view>

#include "game/core/utils/Properties.h"

/// The only way to the analytics SDK. Does nothing in countries that are not important (see CampaignHelper).
namespace game::TDAnalyticsHelper {

void Track(std::string_view eventName, Properties properties = {});
/// Tracks an event that the SDK takes only once for each device.
void TrackFirst(std::string_view eventName, Properties properties);
void UserSet(Properties properties);
/// Properties that already have a value keep it.
void UserSetOnce(Properties properties);

}  // namespace game::TDAnalyticsHelper
