#pragma once

#include <cstdint>

#include "engine/base/links/Signal.h"

namespace game {

class MergeOrderProxy;
struct TinyOrderData;

/// Orders made from the time and energy that the player spends at the counter. None are made at present, so the list
/// only has what an older saved game brings along.
class TinyOrders : public engine::Referable {
 public:
  explicit TinyOrders(MergeOrderProxy& orders) : orders_(orders) {}

  // Time and energy spent since the last order was served

  void AddTinyOrderTime(int64_t seconds);
  void AddTinyOrderEnergyCost(int energy);
  void ClearTinyOrderRecord();
  /// Sent when these are reset.
  engine::Signal<> CountersReset;

  /// Remembers when the first order was shown.
  void OnTinyOrderDisplayed();
  /// Returns nullptr if there is no such order.
  const TinyOrderData* GetTinyOrder(int orderId) const;
  /// Called when the first order is served.
  void FinishTinyOrder();
  /// Returns a random value for a new order.
  static int GetTinyOrderRandomValue();

 private:
  MergeOrderProxy& orders_;
};

}  // namespace game
