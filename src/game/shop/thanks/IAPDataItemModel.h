#pragma once

#include <algorithm>
#include <string>
#include <vector>

#include "engine/base/text/Json.h"
#include "engine/base/text/Text.h"
#include "game/core/LocalText.h"
#include "game/core/utils/TimeUtils.h"

namespace game {

/// A reward as the server describes it, in an offer or on a wheel.
struct IAPRewardsItem {
  FIELDS((int, id), (std::string, type),  // "diamond", "coin", "Bomb" ...
         (int, num), (std::string, way),  // "count", "time" or "privilege"
         (int, duration),                 // seconds
         (std::string, icon), (int, times))

  bool HasCountReward() const { return way == "count" && num > 0; }
  bool HasTimeReward() const { return way == "time" && duration > 0; }
  bool IsSubscriptReward() const { return way == "privilege"; }
  bool HasLifeReward() const { return HasTimeReward() && type == "energy"; }
  std::string DurationTxt() const { return TimeUtils::DurationText(duration); }
  /// Returns a text such as "30 min of free hearts".
  std::string DurationMinText() const {
    return engine::Replace(LocalText("30031"), "{num}", engine::ToText(duration / TimeUtils::MinuteSeconds) + ' ');
  }
};

/// An offer that the server describes.
struct IAPDataItemModel {
  FIELDS((int, id), (int, type), (double, price), (std::string, purchase_id), (std::vector<IAPRewardsItem>, rewards),
         (std::vector<IAPRewardsItem>, daily_rewards))

  bool ContainLifeReward() const {
    return std::any_of(rewards.begin(), rewards.end(), [](const IAPRewardsItem& one) { return one.HasLifeReward(); });
  }
};

}  // namespace game
