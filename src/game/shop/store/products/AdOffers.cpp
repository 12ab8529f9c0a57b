#include "game/shop/store/products/AdOffers.h"

#include <algorithm>
#include <iterator>
#include <set>
#include <string>

#include "engine/base/run/PerRun.h"
#include "game/ads/AdsTuKey.h"
#include "game/ads/JLAdManager.h"
#include "game/analytics/events/AdEvents.h"
#include "game/analytics/experiments/ABTestHelper.h"
#include "game/core/utils/DailyCounter.h"
#include "game/data/DataTableUtils.h"
#include "game/shop/PurchaseProxy.h"
#include "game/shop/store/products/ProductCooldown.h"

namespace game {
namespace {

constexpr const char* kProducts[] = {"EnergyAd", "GemAd"};

engine::PerRun<std::set<std::string>> reported;

DailyCounter VisitsToday() {
  return DailyCounter("FilmOffersVisits");
}

}  // namespace

const char* AdOffers::PlacementOf(const DRMergePurchaseItem& row) {
  return row.Diamond > 0 ? AdsTuKey::kGemFree : AdsTuKey::kEnergyFree;
}

void AdOffers::Report(const char* placement) {
  if (reported->insert(placement).second) TLog::AdUiShow(placement);
}

void AdOffers::BeginVisit() {
  reported->clear();
  VisitsToday().Add();
}

bool AdOffers::HasNewOffers() {
  Shop().RefreshEnergySection();
  if (ABTestHelper::Instance().Game140() || JLAdManager::BlockAds() || VisitsToday().Count() > 0) return false;
  return std::any_of(std::begin(kProducts), std::end(kProducts), [](const char* key) {
    const DRMergePurchaseItem* row = DataTableUtils::GetPurchaseItem(key);
    return row && !CooldownOf(*row);
  });
}

}  // namespace game
