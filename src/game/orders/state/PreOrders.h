#pragma once

#include <string>
#include <vector>

#include "engine/base/links/Ref.h"

namespace game {

class MergeOrderProxy;

/// Orders that come at once for an item that the player has made for the first time.
class PreOrders : public engine::Referable {
 public:
  explicit PreOrders(MergeOrderProxy& orders) : orders_(orders) {}

  /// Brings forward an order from the table that asks for just this item, or else makes a new one.
  void CreatePreOrder(const std::string& configId);
  void FinishPreOrder(int orderId);
  bool IsInPreOrder(const std::string& configId) const;
  /// Returns a random person for an order without a row.
  std::string PickHeadIcon() const;

 private:
  bool TryDisplayPreOrder(const std::string& configId);
  void AddTempPreOrder(const std::string& configId);
  /// Returns everybody who brings orders from the table, except those that return: these have several people each.
  std::vector<std::string> TinyHeadIcons() const;

  MergeOrderProxy& orders_;
};

}  // namespace game
