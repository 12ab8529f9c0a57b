#pragma once

#include <string>
#include <vector>

#include "engine/base/text/Json.h"

namespace game {

/// A reward as the server describes it, in an offer or on a wheel.
struct IAPRewardsItem {
  FIELDS((int, id), (std::string, type),  // "diamond", "coin", "Bomb" ...
         (int, num), (std::string, way),  // "count", "time" or "privilege"
         (int, duration),                 // seconds
         (std::string, icon), (int, times))

  bool HasCountReward() const { return way == "count" && num > 0; }
  bool HasTimeReward() const { return way == "time" && duration > 0; }
};

/// An offer that the server describes.
struct IAPDataItemModel {
  FIELDS((int, id), (int, type), (double, price), (std::string, purchase_id), (std::vector<IAPRewardsItem>, rewards),
         (std::vector<IAPRewardsItem>, daily_rewards))
};

}  // namespace game
