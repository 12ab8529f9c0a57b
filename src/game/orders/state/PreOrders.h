#pragma once

#include <set>
#include <string>

#include "engine/base/links/Ref.h"

namespace game {

class MergeOrderProxy;

/// Orders that come at once for what the player has made for the first time.
class PreOrders : public engine::Referable {
 public:
  explicit PreOrders(MergeOrderProxy& orders) : orders_(orders) {}

  /// One of the table that asks for just that comes forward, or a new one is made.
  void CreatePreOrder(const std::string& configId);
  void FinishPreOrder(int orderId);
  bool IsInPreOrder(const std::string& configId) const;
  /// Somebody who might bring an order without a row, and does not stand at the counter already.
  std::string AnyHeadIcon();

 private:
  bool TryDisplayPreOrder(const std::string& configId);
  void AddTempPreOrder(const std::string& configId);
  /// Also those of orders that are only on their way.
  std::set<std::string> HeadsTaken() const;

  MergeOrderProxy& orders_;
};

}  // namespace game
