#pragma once

#include <string>

#include "framework/outside/Ads.h"

namespace game {

/// Tells the services what an ad has earned, and each cent of the sum once.
void ReportAdRevenue(const framework::AdEvent& ad, const std::string& placement);

}  // namespace game
