#pragma once

#include <string>
#include <vector>

#include "game/data/rows/ShopRows.h"

namespace game {

/// A product of "PurchaseItem" or "PurchaseItemIAP": the columns that both tables have.
struct DRPurchaseItemBase : DRPurchaseItem {
  explicit DRPurchaseItemBase(const DRPurchaseItem& row) : DRPurchaseItem(row) {}
  explicit DRPurchaseItemBase(const DRPurchaseItemIAP& row);
};

/// Returns the products of the table for this player. Players who are expected to pay have their own.
std::vector<DRPurchaseItemBase> GetAllPurchaseItemBase();

namespace DRPurchaseItemExtension {

inline const std::string& GetPrice(const DRPurchaseItemBase& row) {
  return row.Price;
}

}  // namespace DRPurchaseItemExtension

}  // namespace game
