#pragma once

#include <string_view>

#include "game/analytics/records/Properties.h"

namespace game::UsageAnalytics {

/// Tells the maker's usage service at once, with the three-match level that the player has reached.
void Record(std::string_view path, Properties told);

}  // namespace game::UsageAnalytics
