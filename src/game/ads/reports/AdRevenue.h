#pragma once

#include <string>

#include "framework/outside/Ads.h"

namespace game {

/// Reports what an ad has earned. Fractions of a cent are collected until they add up to a cent.
void ReportAdRevenue(const framework::AdEvent& ad, const std::string& placement);

}  // namespace game
