#pragma once

namespace game {

class MergeOrderProxy;

/// Orders that a thing on the board has opened. They come back again and again, each time with another wish.
class OpenedOrders {
 public:
  static constexpr int kType = 4;  ///< as the table calls them

  explicit OpenedOrders(MergeOrderProxy& orders) : orders_(orders) {}

  /// Opens those for which the board has the right thing.
  void CheckTempOrder();
  /// It comes back after some other orders.
  void FinishTempOrder(int orderId);
  /// Another order is served: they come back one sooner.
  void RefreshTempOrder();

 private:
  MergeOrderProxy& orders_;
};

}  // namespace game
