#include "game/shop/offers/OfferPicker.h"

#include <algorithm>
#include <map>
#include <unordered_set>

#include "engine/base/run/Log.h"
#include "engine/base/run/Random.h"
#include "engine/base/text/Format.h"
#include "engine/base/text/Numbers.h"
#include "engine/base/text/Text.h"
#include "engine/base/values/Contains.h"
#include "game/core/TesterLog.h"
#include "game/core/utils/Properties.h"
#include "game/data/DRCommonConfigHelper.h"
#include "game/data/FindRow.h"
#include "game/data/rows/BoardRows.h"
#include "game/data/rows/ShopRows.h"
#include "game/merge/board/rows/GameConfig.h"

namespace game {
namespace {

constexpr int kStock = 5;
constexpr const char* kItem = "3";

engine::Random& Chance() {
  return engine::Random::Instance();
}

DailyOffer MakeOffer(const std::string& id, int price, int source, const std::string& type) {
  auto offer = std::make_shared<DailyOffersItemModel>();
  offer->MergeItemId = id;
  offer->Price = price;
  offer->TotalCount = kStock;
  offer->_src = source;
  offer->_type = type;
  return offer;
}

// Returns the most expensive item that can be sold. Among equals, chance decides.
const DRMergeItem* MostExpensive(const std::vector<std::string>& ids) {
  const DRMergeItem* best = nullptr;
  for (const std::string& id : ids) {
    const DRMergeItem* item = ItemConfig::GetMergeItem(id);
    if (!item || item->PurchasePrice == 0) continue;
    const bool better = !best || item->DiamondPrice > best->DiamondPrice ||
                        (item->DiamondPrice == best->DiamondPrice && Chance().GetDouble() < 0.5);
    if (better) best = item;
  }
  return best;
}

// Returns the items on these pages of the collection book.
std::unordered_set<std::string> OnPages(const std::vector<int>& pages) {
  std::unordered_set<std::string> ids;
  for (const DRMergeCollection* entry : All<DRMergeCollection>()) {
    if (engine::Contains(pages, entry->PageOrder)) ids.insert(entry->ItemID);
  }
  return ids;
}

}  // namespace

std::vector<DailyOffer> OfferPicker::Pick(const OfferWishes& wishes) {
  constexpr int kFewForOrders = 2;
  constexpr size_t kFixedPlaces = 3;
  OfferPicker picker;
  picker.GetConfigItems();
  picker.LogForTesters("by the table");
  picker.GetMustHaveItems(wishes.mustHave);
  picker.LogForTesters("that have to be there");
  Offers helpful = picker.GetMoreOptimizeItems(wishes.orders);
  if (helpful.size() <= kFewForOrders) {
    Offers more = picker.GetOptimizeItems(wishes.needed);
    more.resize(std::min(more.size(), kFewForOrders + 1 - helpful.size()));
    helpful.insert(helpful.end(), more.begin(), more.end());
  }
  Offers& offers = picker.offers_;
  for (size_t i = 0; i < helpful.size() && offers.size() < kOffers; ++i) offers.push_back(helpful[i]);
  picker.LogForTesters("for the guests");
  picker.GetRealRandomItems(wishes.pages);
  picker.LogForTesters("by chance");
  if (offers.size() < kOffers) return {};

  Offers rest(offers.begin() + kFixedPlaces, offers.end());
  Chance().Shuffle(rest);
  std::copy(rest.begin(), rest.end(), offers.begin() + kFixedPlaces);
  return offers;
}

void OfferPicker::GetConfigItems() {
  for (const int id : {1, 2, 3}) {
    const auto* row = FindRow<DRDailyOfferConfig>(id);
    if (DataTableUtils::IsConfigNull(row, id)) continue;
    const std::vector<std::string> items = engine::Split(row->ItemID, ','), prices = engine::Split(row->Price, '_');
    Offers choice;
    for (size_t i = 0; i < std::min(items.size(), prices.size()); ++i) {
      choice.push_back(MakeOffer(items[i], engine::Parse<int>(prices[i]), Given, row->Type));
    }
    if (!choice.empty()) offers_.push_back(choice[Chance().Range(0, static_cast<int>(choice.size()))]);
  }
}

void OfferPicker::GetMustHaveItems(const std::vector<std::string>& ids) {
  for (const std::string& id : ids) {
    const DRMergeItem* item = ItemConfig::GetMergeItem(id);
    if (const DailyOffer offer = item ? Take(*item, Given) : nullptr) offers_.push_back(offer);
  }
}

OfferPicker::Offers OfferPicker::GetMoreOptimizeItems(const std::vector<std::vector<std::string>>& orders) {
  constexpr int kLevelsBelow = 2;
  Offers chosen;
  for (const std::vector<std::string>& needs : orders) {
    const DRMergeItem* best = MostExpensive(needs);
    if (!best) continue;
    DailyOffer offer;
    for (int level = std::max(best->Level - kLevelsBelow, 1); level <= best->Level && !offer; ++level) {
      const DRMergeItem* item = ItemConfig::GetMergeItem(best->ItemType, level);
      if (item && item->PurchasePrice > 0) offer = Take(*item, ByOrderOrChance);
    }
    if (offer) chosen.push_back(offer);
  }
  return chosen;
}

OfferPicker::Offers OfferPicker::GetOptimizeItems(const std::vector<std::string>& needed) {
  constexpr size_t kMax = 3;
  std::map<int, int> highest;
  for (const std::string& id : needed) {
    const DRMergeItem* item = ItemConfig::GetMergeItem(id);
    if (!item || item->Level < DRCommonConfigHelper::DailyOfferRandomItemMinLevel()) continue;
    int& level = highest[item->ItemType];
    level = std::max(level, item->Level);
  }
  std::vector<std::pair<int, int>> types(highest.begin(), highest.end());
  Chance().Shuffle(types);
  std::stable_sort(types.begin(), types.end(), [](const auto& a, const auto& b) { return a.second > b.second; });

  Offers chosen;
  for (const auto& [type, top] : types) {
    const DRMergeItem* item = nullptr;
    for (int level = top; level >= 1 && (!item || item->PurchasePrice <= 0); --level) {
      item = ItemConfig::GetMergeItem(type, level);
    }
    if (!item || item->PurchasePrice <= 0 || chosen.size() == kMax) continue;
    if (const DailyOffer offer = Take(*item, ByType)) chosen.push_back(offer);
  }
  Chance().Shuffle(chosen);
  return chosen;
}

void OfferPicker::GetRealRandomItems(const std::vector<int>& pages) {
  if (offers_.size() >= kOffers) return;
  const size_t missing = kOffers - offers_.size();
  const std::unordered_set<std::string> onPages = OnPages(pages);
  Offers pool;
  for (const DRMergeItem* item : All<DRMergeItem>()) {
    if (item->PurchasePrice <= 0 || onPages.count(item->ConfigId) == 0) continue;
    if (const DailyOffer offer = Take(*item, ByOrderOrChance)) pool.push_back(offer);
  }
  if (pool.size() < missing) {
    engine::Log::Warning(engine::Format("dailyoffers中 符合条件的池子容量不足{0}个,无法刷新", missing - pool.size()));
    return;
  }
  Chance().Shuffle(pool);
  offers_.insert(offers_.end(), pool.begin(), pool.begin() + missing);
}

void OfferPicker::LogForTesters(std::string_view why) {
  std::vector<std::string> ids;
  for (; logged_ < offers_.size(); ++logged_) ids.push_back(offers_[logged_]->MergeItemId);
  if (!ids.empty()) TesterLog("[Shop] offers {0}: {1}", why, AsText(ids));
}

DailyOffer OfferPicker::Take(const DRMergeItem& item, Source source) {
  return taken_.insert(item.ConfigId).second ? MakeOffer(item.ConfigId, item.PurchasePrice, source, kItem) : nullptr;
}

}  // namespace game
