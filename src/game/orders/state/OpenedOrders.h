#pragma once

#include "engine/base/links/Ref.h"

namespace game {

class MergeOrderProxy;

/// Orders opened by an item on the board. They return again and again, asking for something else each time.
class OpenedOrders : public engine::Referable {
 public:
  static constexpr int kType = 4;  ///< their type in the table

  explicit OpenedOrders(MergeOrderProxy& orders) : orders_(orders) {}

  /// Opens orders for which the right item is on the board. Called when there is a new item.
  void CheckTempOrder();
  /// Called when one of them is served. It returns after a number of other orders.
  void FinishTempOrder(int orderId);
  /// Called when any order is served. Brings the others one step closer to their return.
  void RefreshTempOrder();

 private:
  MergeOrderProxy& orders_;
};

}  // namespace game
