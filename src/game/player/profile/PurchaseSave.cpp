#include "game/player/profile/PurchaseSave.h"

#include <algorithm>

#include "engine/base/text/Numbers.h"
#include "game/data/DataTableUtils.h"
#include "game/data/rows/ShopRows.h"
#include "game/player/profile/StatusProxy.h"
#include "game/player/saving/ProxyManager.h"

namespace game {
namespace {

constexpr size_t kMaxPerName = 120;

// Returns false if one of the prices is not a number.
bool CostsNoLess(const DRMergePurchaseItem& row, const std::string& thanKey) {
  const DRMergePurchaseItem* than = DataTableUtils::GetPurchaseItem(thanKey);
  const auto price = engine::TryParse<double>(row.Price);
  const auto thanPrice = than ? engine::TryParse<double>(than->Price) : std::nullopt;
  return price && thanPrice && *price >= *thanPrice;
}

}  // namespace

void PurchaseSave::AddBuyHistory(const std::string& productName, const std::string& productKey) {
  const DRMergePurchaseItem* row = DataTableUtils::GetPurchaseItem(productKey);
  if (!row) return;
  const Data bought{productKey, productName, engine::DateTime::Now(), StatusProxy::RestartMark()};
  const Data* dearest = MostExpensiveBuy.Find(productName);
  if (!dearest || CostsNoLess(*row, dearest->ProductKey)) MostExpensiveBuy[productName] = bought;
  std::vector<Data>& history = Histories[productName];
  if (history.size() >= kMaxPerName) history.erase(history.begin());
  history.push_back(bought);
  ProxyManager::Get<StatusProxy>()->Save();
}

std::optional<PurchaseSave::Data> PurchaseSave::GetLastBuy(std::string_view productName, engine::DateTime start,
                                                           engine::DateTime end) const {
  const std::vector<Data>* history = Histories.Find(productName);
  if (!history || history->empty()) return std::nullopt;
  const Data& last = history->back();
  return start <= last.BuyTime && last.BuyTime <= end ? std::optional(last) : std::nullopt;
}

int PurchaseSave::GetBuyCountInOneOpenTime(std::string_view productKey, engine::DateTime start,
                                           engine::DateTime end) const {
  const DRMergePurchaseItem* row = DataTableUtils::GetPurchaseItem(productKey);
  const std::vector<Data>* history = row ? Histories.Find(row->ProductName) : nullptr;
  if (!history) return 0;
  return static_cast<int>(std::count_if(history->begin(), history->end(), [&](const Data& bought) {
    return bought.ProductKey == productKey && start <= bought.BuyTime && bought.BuyTime <= end;
  }));
}

}  // namespace game
