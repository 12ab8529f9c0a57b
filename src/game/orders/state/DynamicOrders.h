#pragma once

#include <string>

#include "game/data/rows/OrderRows.h"
#include "game/orders/state/OrderRecords.h"

namespace game {

class MergeOrderProxy;

/// What the rules have found for orders that leave their things or coins to them. It stays until the order is served.
class DynamicOrders {
 public:
  explicit DynamicOrders(MergeOrderProxy& orders) : orders_(orders) {}

  const std::string& GetDynamicOrderNeedItemString(const DRMergeOrder& order);
  /// Its things are found.
  bool HashDynamicInfo(int orderId) const;
  int GetRewardCoin(const DRMergeOrder& order);
  /// Forgets what was found for orders that are far away: it shall fit when they come.
  void CheckDynamicOrderCreateTooEarly();

  /// Testers decide what the order asks for.
  void CreateDebugDynamicInfo(int orderId, const std::string& needItems);
  /// Its things are looked for anew.
  void RemoveDynamicInfo(int orderId);

 private:
  DynamicOrderInfo& DynamicInfoOf(int orderId);
  void FindThings(const DRMergeOrder& order);

  MergeOrderProxy& orders_;
};

}  // namespace game
