#pragma once

#include <functional>
#include <string>
#include <vector>

#include "engine/base/text/Json.h"
#include "engine/base/values/Contains.h"
#include "game/data/rows/ShopRows.h"

/// Which products are meant for the player, and at which price. Some packs are in the table several times, once for
/// each price.
namespace game::PackPrices {

/// Packs with several prices.
enum class ProductName { CommonPack, CommonPackIAA, StarterPack, GemBundle, EnergyBundle };
std::string GetProductName(ProductName name);

/// Returns all products by their keys, grouped by product name.
engine::OrderedMap<std::string, engine::OrderedMap<std::string, const DRMergePurchaseItem*>> GetGroupedGoods();

/// Chooses the prices that this player sees. Called once, when the game starts.
void InitPackModel();
void RefreshGroupByOpen(const std::string& productName);
/// Returns the key under which a pack with several prices is sold to this player, or "" for other packs.
std::string GetNowProductKey(const std::string& productName);

/// Whether the product is sold to players who are expected to pay, or to all others.
bool IsForMedia(const DRMergePurchaseItem& row, bool pays);

struct MergeItemsFilter {
  bool CheckRFM = true;
  std::vector<std::string> ExceptedRFM = {};  ///< names of packs that are listed at every price
  std::function<bool(const DRMergePurchaseItem&)> AndOtherChecks = {};

  bool IsExceptedRFM(const std::string& productName) const { return engine::Contains(ExceptedRFM, productName); }
};
using Groups = engine::OrderedMap<std::string, std::vector<const DRMergePurchaseItem*>>;
/// Returns the products that this player may see, by product name, in the order of the table.
Groups GetPurchaseItems(const MergeItemsFilter& filter);
/// Returns all products that pass the test, whoever they are for.
Groups GetPurchaseItems(const std::function<bool(const DRMergePurchaseItem&)>& preCheck);

}  // namespace game::PackPrices
