#pragma once

#include <string>

namespace game {

struct DRMergeOrder;

/// The orders of the player.
class MergeOrderProxy {
 public:
  // Orders whose items and coins are computed when they are due

  static std::string GetDynamicOrderNeedItemString(const DRMergeOrder& order);
  static bool HashDynamicInfo(int orderId);
  static int GetRewardCoin(const DRMergeOrder& order);
};

}  // namespace game
