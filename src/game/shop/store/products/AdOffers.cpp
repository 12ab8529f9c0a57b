#include "game/shop/store/products/AdOffers.h"

#include <set>
#include <string>

#include "engine/base/run/PerRun.h"
#include "game/ads/AdsTuKey.h"
#include "game/ads/JLAdManager.h"
#include "game/analytics/events/AdEvents.h"
#include "game/analytics/experiments/ABTestHelper.h"
#include "game/core/utils/TimeUtils.h"
#include "game/shop/PurchaseProxy.h"

namespace game {
namespace {

engine::PerRun<std::set<std::string>> reported;

bool HasRested(const char* product, int seconds) {
  return TimeUtils::TimeLeft(Shop().Corrected(Shop().GetPurchaseItemModel(product).LastPurchaseTime), seconds) < 1;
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
}

bool AdOffers::HasNewOffers() {
  Shop().RefreshEnergySection();
  if (ABTestHelper::Instance().Game140()) return HasRested("EnergyAd20", 120);
  return !JLAdManager::BlockAds() && (HasRested("EnergyAd", 120) || HasRested("GemAd", 7200));
}

}  // namespace game
