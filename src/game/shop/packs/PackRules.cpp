#include "game/shop/packs/PackRules.h"

#include <algorithm>
#include <iterator>

#include "game/analytics/experiments/ABTestHelper.h"
#include "game/core/utils/TimeUtils.h"
#include "game/data/DataTableUtils.h"
#include "game/data/rows/ShopRows.h"
#include "game/player/energy/PowerProxy.h"
#include "game/player/profile/UserProxy.h"
#include "game/shop/PurchaseProxy.h"
#include "game/shop/packs/PackSales.h"

namespace game {
namespace {

constexpr auto kStarterPack = "Starter Pack";

bool Always() {
  return true;
}

bool HasNeverPaid() {
  return !PurchaseProxy::HasPurchasedAnyProduct();
}

// Players who are expected to pay get to know the game first.
bool MayStart() {
  constexpr int kFirstLevelOfPayers = 15;
  return !ABTestHelper::Instance().Game140() || (User().MergeLevel() >= kFirstLevelOfPayers && HasNeverPaid());
}

bool IsAlmostOutOfEnergy() {
  constexpr int kLowEnergy = 9;
  return Power().PowerCount() <= kLowEnergy;
}

// Whether the player has reached the second chapter and the starter packs are no longer on sale.
bool IsPastStarterPacks() {
  constexpr int kChapter = 2;
  if (!PackSales::CheckConditionTypeInExcel({.ConditionType = kChapter, .ConditionData = "1"})) return false;
  const auto packs = DataTableUtils::GetPurchaseItems(kStarterPack);
  return std::none_of(packs.begin(), packs.end(),
                      [](const auto* row) { return PackSales::PackerShow(row->ProductKey); });
}

// Whether it is the pack's day. Two packs take turns from the fourth day on.
template <int turn>
bool IsItsDay() {
  constexpr int kDaysBefore = 3;
  const int64_t day = PackSales::GetSpecialOffersTime() / TimeUtils::DaySeconds;
  return !ABTestHelper::Instance().Game140() && day >= kDaysBefore && day % 2 == turn;
}

struct Rule {
  const char* product;  // product key, or product name for a pack with several prices
  bool (*opens)() = Always;
  bool (*sells)() = Always;
  bool (*showsOnPages)() = Always;
};
constexpr Rule kRules[] = {
    {kStarterPack, MayStart, MayStart},
    {"MiniBundle", Always, Always, IsPastStarterPacks},
    {"SpecialArtistPack", IsAlmostOutOfEnergy},
    {"SpecialLimited-timeGift", HasNeverPaid, HasNeverPaid},
    {"CrazyEnergyPack", Always, Always, IsItsDay<0>},
    {"CrazyCashPack", Always, Always, IsItsDay<1>},
};

const Rule& RuleOf(const DRMergePurchaseItem& row) {
  static constexpr Rule kNone{""};
  const auto* found = std::find_if(std::begin(kRules), std::end(kRules), [&](const Rule& rule) {
    return row.ProductKey == rule.product || row.ProductName == rule.product;
  });
  return found == std::end(kRules) ? kNone : *found;
}

}  // namespace

bool PackRules::MayOpen(const DRMergePurchaseItem& row) {
  return RuleOf(row).opens();
}

bool PackRules::MaySell(const DRMergePurchaseItem& row) {
  return RuleOf(row).sells();
}

bool PackRules::MayShowOnPages(const DRMergePurchaseItem& row) {
  return RuleOf(row).showsOnPages();
}

}  // namespace game
