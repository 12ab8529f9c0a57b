/*
 * Decides whether a pack is open, sold out or on sale, from its table row, its PackTimes and its
 * purchase record. CheckIfFirstOpen stamps OpenTime, PackTimes::At turns that stamp and the
 * current time into a window, and HasAll and CanPackerEnable hold the purchases against it.
 * PackerShow puts the media group, the row's condition and the special packs on top. Asking isn't
 * free of effects: CanPackerEnable can open a pack or reset its count for the round, and saves
 * when it does.
 */
#include "game/shop/packs/PackSales.h"

#include <algorithm>
#include <iterator>
#include <string>
#include <utility>
#include <vector>

#include "engine/base/run/Clock.h"
#include "engine/base/run/Log.h"
#include "engine/base/text/Format.h"
#include "engine/base/text/Numbers.h"
#include "engine/base/text/Text.h"
#include "game/analytics/experiments/ABTestHelper.h"
#include "game/data/DataTableUtils.h"
#include "game/player/energy/PowerProxy.h"
#include "game/player/profile/UserProxy.h"
#include "game/shop/PurchaseProxy.h"
#include "game/shop/packs/CommonPacks.h"
#include "game/shop/packs/PackPrices.h"

namespace game {
namespace {

// Returns nullopt if there are fewer than `count` numbers, or anything else among them.
std::optional<std::vector<int>> Numbers(std::string_view text, size_t count) {
  std::vector<int> numbers;
  for (const std::string& part : engine::Split(text, ',')) {
    const auto number = engine::TryParse<int>(part);
    if (!number) return std::nullopt;
    numbers.push_back(*number);
  }
  // Extra numbers are kept and do no harm, since callers read by index only up to `count`.
  return numbers.size() < count ? std::nullopt : std::optional(std::move(numbers));
}

bool WasBoughtIn(const PackWindow& window, PurchaseItemModel& record) {
  // The stamp is converted to local time because the window is in local time. Only the start is
  // compared.
  return TimeUtils::ToLocal(Shop().Corrected(record.LastPurchaseTime)) >= window.start;
}

// Players who are expected to pay get to know the game first, and are offered the starter pack only until they pay.
bool MaySellStarterPack() {
  constexpr int kFirstLevelOfPayers = 15;
  return !ABTestHelper::Instance().Game140() ||
         (User().MergeLevel() >= kFirstLevelOfPayers && !PurchaseProxy::HasPurchasedAnyProduct());
}

}  // namespace

bool PackSales::IsFromChapter(int index) {
  const std::vector<int>& line = User().Model().StoryLineConfig;
  const auto current = std::find(line.begin(), line.end(), User().Model().ChapterID);
  return current != line.end() && current - line.begin() >= index;
}

bool PackSales::CheckConditionTypeInExcel(const DRMergePurchaseItem& row) {
  enum Condition { Level = 1, Chapter, Shortage, ShortageOrLevel };
  // How many numbers each condition type needs, indexed by the type; the first entry only fills
  // the place of 0. The range check below must come before the lookup.
  constexpr size_t kNumberCounts[] = {0, 1, 1, 3, 4};
  if (row.ConditionType < Level || row.ConditionType > ShortageOrLevel) return false;
  const auto data = Numbers(row.ConditionData, kNumberCounts[row.ConditionType]);
  if (!data) {
    engine::Log::Error(engine::Format("MergePurchaseItem {0}: the condition \"{1}\" is not one of type {2}", row.Id,
                                      row.ConditionData, row.ConditionType));
    return false;
  }
  const UserProxy& user = User();
  if (row.ConditionType == Chapter) return IsFromChapter(data->at(0));
  const int level = user.MergeLevel();
  if (row.ConditionType == Level) return level >= data->at(0);
  const bool isShort = Power().PowerCount() <= data->at(1) || user.Model().DiamondCount <= data->at(2);
  // For type 4, "5,9,30,7" means level 5 with at most 9 energy or at most 30 diamonds, or level 7
  // in any case. The fourth number is read only for that type, as type 3 may have just three.
  return (level >= data->at(0) && isShort) || (row.ConditionType == ShortageOrLevel && level >= data->at(3));
}

bool PackSales::CheckIfFirstOpen(const DRMergePurchaseItem& row, local_seconds now) {
  PurchaseItemModel& record = Shop().GetPurchaseItemModel(row);
  // The stamp is set only while it is kNever, so this returns true once, and a later change of the
  // condition doesn't move the opening.
  if (record.OpenTime != TimeUtils::kNever || !PackTimes(row).MayOpen(now)) return false;
  if (!CheckConditionTypeInExcel(row)) return false;
  if (row.ProductKey == kLimitedGift && PurchaseProxy::HasPurchasedAnyProduct()) return false;
  record.OpenTime = now;
  if (row.ProductKey == kGiftBundles[0]) {
    // The other two bundles take the same time without a check of their own conditions, so that
    // all three start together.
    for (const char* bundle : kGiftBundles) Shop().GetPurchaseItemModel(bundle).OpenTime = now;
  }
  Shop().Save();
  return true;
}

bool PackSales::HasAll(const DRMergePurchaseItem& row, local_seconds now) {
  // A limit of 0 or less means that the pack can be bought without end.
  if (row.PurchaseTimes <= 0) return false;
  if (CommonPacks::IsCommonPack(row)) return CommonPacks::HasAll(row);
  const PackTimes times(row);
  PurchaseItemModel& record = Shop().GetPurchaseItemModel(row);
  // Without rounds the purchases of a lifetime count.
  if (times.IsForGood() || times.IsOnce()) return record.PurchaseTimes >= row.PurchaseTimes;
  const std::optional<PackWindow> window = times.At(record.OpenTime, now);
  // OneRoundPurchaseTimes may still be that of an earlier round. With a limit of 2 and two
  // purchases last round it reads 2, but the last purchase lies before this window, so the pack
  // isn't sold out.
  return window && WasBoughtIn(*window, record) && record.OneRoundPurchaseTimes >= row.PurchaseTimes;
}

bool PackSales::CanPackerEnable(const DRMergePurchaseItem& row, local_seconds now) {
  const PackTimes times(row);
  // Packs that stay for good are opened here on demand. The others remain closed until
  // CheckIfFirstOpen has been called for them.
  if (times.IsForGood()) CheckIfFirstOpen(row, now);
  PurchaseItemModel& record = Shop().GetPurchaseItemModel(row);
  if (record.OpenTime == TimeUtils::kNever || HasAll(row, now)) return false;
  if (times.IsForGood()) return true;

  const std::optional<PackWindow> window = times.At(record.OpenTime, now);
  if (!window) return false;
  // A pack that opens once is still sold at 0 seconds left, while one with rounds needs at least
  // 1.
  if (times.IsOnce()) return window->Left(now) >= 0;
  if (window->Left(now) < 1) return false;
  // The first question in a new round clears the old count. The test for 0 avoids saving on each
  // call.
  if (!WasBoughtIn(*window, record) && record.OneRoundPurchaseTimes != 0) {
    record.OneRoundPurchaseTimes = 0;
    Shop().Save();
  }
  return true;
}

std::optional<PackWindow> PackSales::GetOpenTime(std::string_view productKey, local_seconds now) {
  const DRMergePurchaseItem* row = DataTableUtils::GetPurchaseItem(productKey);
  return row ? PackTimes(*row).At(Shop().GetPurchaseItemModel(*row).OpenTime, now) : std::nullopt;
}

int64_t PackSales::GetCountDown(std::string_view productKey, local_seconds now) {
  const std::optional<PackWindow> window = GetOpenTime(productKey, now);
  // 0 also stands for an unknown key or a pack without a window.
  return window ? window->Left(now) : 0;
}

bool PackSales::PackerShow(std::string_view productKey, local_seconds now) {
  const DRMergePurchaseItem* row = DataTableUtils::GetPurchaseItem(productKey);
  if (!row || !PackPrices::IsForMedia(*row, ABTestHelper::Instance().Game140())) return false;
  // Any size answers for the whole pack: true means that some size is on offer, not necessarily
  // this key.
  if (CommonPacks::IsCommonPack(*row)) return CommonPacks::Offered() != nullptr;
  // The condition is tested again after opening, so a pack tied to a shortage disappears once the
  // player has enough energy and diamonds.
  if (!CanPackerEnable(*row, now) || !CheckConditionTypeInExcel(*row)) return false;
  return row->ProductName != PackPrices::GetProductName(PackPrices::ProductName::StarterPack) || MaySellStarterPack();
}

bool PackSales::IsSpecialOfferPackerEnable() {
  return std::any_of(std::begin(kGiftBundles), std::end(kGiftBundles), [](const char* key) { return PackerShow(key); });
}

// Marks that a pack has just come up; PackEntries::OfferAfterCounter stays quiet for five minutes
// from here.
void PackSales::SetBackMainTime() {
  Shop().Model().LastShowByBackMain = TimeUtils::NowTimeStamp();
  Shop().Save();
}

bool PackSales::IsEndTimeLimit() {
  const DRMergePurchaseItem* gift = DataTableUtils::GetPurchaseItem(kLimitedGift);
  // The gift's condition is read as a plain level. A missing row or text that isn't a number gives
  // 0, which leaves PackerShow alone to decide.
  const int level = gift ? engine::ParseOr(gift->ConditionData, 0) : 0;
  return User().MergeLevel() >= level && !PackerShow(kLimitedGift);
}

}  // namespace game
