#pragma once

#include <string>

#include "game/data/rows/OrderRows.h"
#include "game/orders/state/OrderRecords.h"

namespace game {

class MergeOrderProxy;

/// The items and coins that the rules have chosen for orders that leave them open. They stay the same until the order
/// is served.
class DynamicOrders {
 public:
  explicit DynamicOrders(MergeOrderProxy& orders) : orders_(orders) {}

  /// Makes the rules choose the items of an order that leaves them open, unless they have done so.
  void ChooseNeeds(const DRMergeOrder& order);
  /// Returns the chosen items. If there are none yet, they are chosen now.
  const std::string& GetDynamicOrderNeedItemString(const DRMergeOrder& order);
  /// Returns whether the order's items have been chosen.
  bool HashDynamicInfo(int orderId) const;
  /// Works the coins out when they are asked for the first time. From then on they stay the same.
  int GetRewardCoin(const DRMergeOrder& order);
  /// Forgets the choices for orders that are still far ahead, so that they fit when their turn comes. What guests have
  /// already asked for stays.
  void CheckDynamicOrderCreateTooEarly();

  /// Lets testers decide what the order asks for.
  void CreateDebugDynamicInfo(int orderId, const std::string& needItems);
  /// Makes the rules choose the order's items again.
  void RemoveDynamicInfo(int orderId);

 private:
  DynamicOrderInfo& DynamicInfoOf(int orderId);
  void CalculateDynamicData(const DRMergeOrder& order);
  /// For orders whose items the table gives.
  void CalculateOnlyCoinReward(const DRMergeOrder& order);

  MergeOrderProxy& orders_;
};

}  // namespace game
