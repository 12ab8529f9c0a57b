#pragma once

#include <string>
#include <vector>

#include "engine/base/text/Json.h"

namespace game {

/// One reward of an offer that the server describes.
struct IAPOfferReward {
  FIELDS((int, id), (std::string, type),  // "diamond", "coin", "Bomb" ...
         (int, num), (std::string, way),  // "count", "time" or "privilege"
         (int, duration),                 // seconds
         (std::string, icon), (int, times))

  bool HasCountReward() const { return way == "count" && num > 0; }
  bool HasTimeReward() const { return way == "time" && duration > 0; }
  /// "1h30min", without seconds.
  std::string DurationTxt() const;
};

/// An offer that the server describes.
struct IAPDataItemModel {
  FIELDS((int, id), (int, type), (double, price), (std::string, purchase_id), (std::vector<IAPOfferReward>, rewards),
         (std::vector<IAPOfferReward>, daily_rewards))
};

}  // namespace game
