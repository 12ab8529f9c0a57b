/*
 * Picks the one size of the common pack to offer. Offered() chooses a product name by whether the
 * player is a CPP user, sorts the rows of that name by price, returns the cheapest while it is
 * unbought and on sale, and otherwise searches the larger sizes. Each candidate must pass
 * IsOnSale, which needs an open window, a fulfilled condition and purchases left in that window.
 * Nothing is cached here, so the answer can change from one call to the next.
 */
#include "game/shop/packs/CommonPacks.h"

#include <algorithm>
#include <vector>

#include "engine/base/text/Numbers.h"
#include "game/analytics/install/CampaignHelper.h"
#include "game/data/DataTableUtils.h"
#include "game/data/rows/ShopRows.h"
#include "game/player/profile/StatusProxy.h"
#include "game/player/saving/ProxyManager.h"
#include "game/shop/PurchaseProxy.h"
#include "game/shop/packs/PackPrices.h"
#include "game/shop/packs/PackSales.h"

namespace game {
namespace {

using Sizes = std::vector<const DRMergePurchaseItem*>;

const PurchaseSave& Bought() {
  return ProxyManager::Get<StatusProxy>()->Model().PurchaseSave;
}

std::string NameFor(bool pays) {
  return PackPrices::GetProductName(pays ? PackPrices::ProductName::CommonPack
                                         : PackPrices::ProductName::CommonPackIAA);
}

// Returns the sizes of a pack, the smallest first.
Sizes SizesOf(const std::string& productName) {
  Sizes sizes = DataTableUtils::GetPurchaseItems(productName);
  // Prices are text and must be compared as numbers, or "19.99" would come before "9.99". Text
  // that isn't a number counts as 0. Equal prices keep the order they came in.
  std::stable_sort(sizes.begin(), sizes.end(), [](const auto* a, const auto* b) {
    return engine::ParseOr(a->Price, 0.0f) < engine::ParseOr(b->Price, 0.0f);
  });
  return sizes;
}

// Returns nullopt while the pack is closed.
std::optional<PackWindow> OpenTimeOf(const DRMergePurchaseItem& row) {
  const std::optional<PackWindow> window = PackSales::GetOpenTime(row.ProductKey);
  return window && window->Left(TimeUtils::NowTimeStamp()) >= 1 ? window : std::nullopt;
}

bool IsOnSale(const DRMergePurchaseItem& row) {
  // The open window is tested separately because HasAll is also false for a closed pack.
  return OpenTimeOf(row) && PackSales::CheckConditionTypeInExcel(row) && !CommonPacks::HasAll(row);
}

// Returns the first size on sale from index `from` on, upwards or downwards. The smallest size is left out.
const DRMergePurchaseItem* FirstOnSale(const Sizes& sizes, int from, int step) {
  // A start below 1 is raised to 1, which also covers a key that IndexOf didn't find. A start past
  // the end, as after buying the largest size, gives nullptr when searching upwards.
  for (int i = std::max(from, 1); i > 0 && i < static_cast<int>(sizes.size()); i += step) {
    if (IsOnSale(*sizes[i])) return sizes[i];
  }
  return nullptr;
}

int IndexOf(const Sizes& sizes, const std::string& productKey) {
  const auto found =
      std::find_if(sizes.begin(), sizes.end(), [&](const auto* row) { return row->ProductKey == productKey; });
  return found == sizes.end() ? -1 : static_cast<int>(found - sizes.begin());
}

// Returns a larger size than the one bought last in this period. If none was bought, returns one below the most
// expensive size ever bought.
const DRMergePurchaseItem* NextForPayer(const Sizes& sizes, const std::string& name) {
  constexpr int kUp = 1, kDown = -1;
  // The window of the smallest size stands for the whole pack.
  const std::optional<PackWindow> window = OpenTimeOf(*sizes.front());
  if (!window) return nullptr;
  if (const auto last = Bought().GetLastBuy(name, window->Start(), window->End())) {
    return FirstOnSale(sizes, IndexOf(sizes, last->ProductKey) + 1, kUp);
  }
  const PurchaseSave::Data* mostExpensive = Bought().MostExpensiveBuy.Find(name);
  // With index 3 as the most expensive buy, sizes 2 and 1 are tried. With index 1 the start of 0
  // is raised, so that size is tried again. Without any buy, only index 1 is tried.
  return FirstOnSale(sizes, mostExpensive ? IndexOf(sizes, mostExpensive->ProductKey) - 1 : 1, kDown);
}

}  // namespace

bool CommonPacks::IsCommonPack(const DRMergePurchaseItem& row) {
  return row.ProductName == NameFor(true) || row.ProductName == NameFor(false);
}

bool CommonPacks::HasAll(const DRMergePurchaseItem& row) {
  const std::optional<PackWindow> window = OpenTimeOf(row);
  return window && Bought().GetBuyCountInOneOpenTime(row.ProductKey, window->Start(), window->End()) >=
                       DRMergePurchaseItemHelper::GetBuyLimitCountInOneTime(row.ProductKey);
}

const DRMergePurchaseItem* CommonPacks::Offered() {
  const bool pays = CampaignHelper::Instance().IsCppUser();
  const std::string name = NameFor(pays);
  const Sizes sizes = SizesOf(name);
  if (sizes.empty()) return nullptr;
  const DRMergePurchaseItem& smallest = *sizes.front();
  if (!PurchaseProxy::HasPurchasedProduct(smallest.ProductKey) && IsOnSale(smallest)) return &smallest;
  return pays ? NextForPayer(sizes, name) : FirstOnSale(sizes, 1, 1);
}

}  // namespace game
