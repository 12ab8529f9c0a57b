#include "game/shop/packs/SpecialPacks.h"

#include <algorithm>
#include <iterator>
#include <limits>

#include "game/analytics/experiments/ABTestHelper.h"
#include "game/core/LocalText.h"
#include "game/data/DataTableUtils.h"
#include "game/player/energy/PowerProxy.h"
#include "game/player/profile/UserProxy.h"
#include "game/shop/PurchaseProxy.h"
#include "game/shop/packs/PackSales.h"

namespace game::SpecialPacks {
namespace {

using Offer = TimeLimitedSpecialOfferPack;
using TimeUtils::DaySeconds;

constexpr const char* kOffers[] = {"NewArtistPack", "CrazyEnergyPack", "CrazyCashPack", "NewArtistPack2",
                                   "NewArtistPack3"};
constexpr auto kStarterPack = kOffers[0];
constexpr int kLittleEnergy = 9;

bool IsForPayers() {
  return ABTestHelper::Instance().Game140();
}
int64_t CycleSeconds() {
  return (IsForPayers() ? 2 : 3) * DaySeconds;
}
bool IsBought(const char* productKey) {
  return PurchaseProxy::HasPurchasedProduct(productKey);
}

int64_t StarterPackShownTime(local_seconds now) {
  const DRMergePurchaseItem* row = DataTableUtils::GetPurchaseItem(kStarterPack);
  return DataTableUtils::IsConfigNull(row, kStarterPack) ? 0 : Shop().GetItemShownTime(*row, now);
}

bool ShowsAnyGiftPack() {
  constexpr SpecialGiftPack kAll[] = {SpecialGiftPack::MiniBundle, SpecialGiftPack::LuxuryBundle,
                                      SpecialGiftPack::MegaBundle};
  return std::any_of(std::begin(kAll), std::end(kAll), [](SpecialGiftPack pack) { return ShowSpecialGiftPack(pack); });
}

// A pack on sale once, for some time from the moment at which the player first qualifies.
struct OneTimePack {
  const char* productKey;
  int fromLevel, maxEnergy;
  int64_t seconds;
  local_seconds PurchaseModel::*openedAt;

  local_seconds& OpenedAt() const { return Shop().Model().*openedAt; }
  bool IsOpen() const { return OpenedAt() != TimeUtils::kNever; }
  bool TryOpen() const {
    if (IsOpen() || User().MergeLevel() < fromLevel || Power().PowerCount() > maxEnergy) return false;
    OpenedAt() = TimeUtils::NowTimeStamp();
    Shop().Save();
    return true;
  }
  int64_t SecondsLeft() const { return (OpenedAt() - TimeUtils::NowTimeStamp()).count() + seconds; }
};
constexpr int kAnyEnergy = std::numeric_limits<int>::max();
constexpr OneTimePack kInfiniteEnergy{"SpecialArtistPack", 12, kLittleEnergy, 7 * DaySeconds,
                                      &PurchaseModel::InfiniteEnergyTimestamp};
constexpr OneTimePack kLimitedGift{PackSales::kLimitedGift, 15, kAnyEnergy, 10 * TimeUtils::MinuteSeconds,
                                   &PurchaseModel::LimitedGiftTimestamp};

}  // namespace

// ---- the starter pack

bool CheckFirstOpenStarterPack() {
  constexpr int kFromLevel = 4;
  return User().MergeLevel() >= kFromLevel && !CheckOpenStarterPack();
}

bool CheckOpenStarterPack() {
  return Shop().GetPurchaseItemModel(kStarterPack).FirstShownTime != TimeUtils::kNever;
}

bool ShowStarterPack() {
  return CheckOpenStarterPack() && !CheckStarterPackIsBuy() &&
         StarterPackShownTime(TimeUtils::NowTimeStamp()) <= 2 * DaySeconds;
}

bool CheckStarterPackIsBuy() {
  return IsBought(kStarterPack);
}

bool HasNewArtistPackPurchased() {
  return CheckStarterPackIsBuy() || IsBought("NewArtistPack2") || IsBought("NewArtistPack3");
}

// ---- energy and coins

bool ShowSpecialOfferPack(Offer pack, local_seconds now) {
  constexpr int kDaysBefore = 3;
  const int64_t day = GetSpecialOffersTime(now) / DaySeconds;
  switch (pack) {
    case Offer::NewArtistPack:
      return !CheckStarterPackIsBuy();
    case Offer::CrazyEnergyPack:
      return day >= kDaysBefore && day % 2 == 0;
    case Offer::CrazyCashPack:
      return day >= kDaysBefore && day % 2 == 1;
    default:
      return false;
  }
}

Offer GetSpecialOfferPack() {
  if (ShowStarterPack()) return Offer::NewArtistPack;
  return ShowSpecialOfferPack(Offer::CrazyCashPack) ? Offer::CrazyCashPack : Offer::CrazyEnergyPack;
}

std::string GetSpecialOfferPackName(Offer pack) {
  const char* key = kOffers[static_cast<size_t>(pack)];
  const DRMergePurchaseItem* row = DataTableUtils::GetPurchaseItem(key);
  return DataTableUtils::IsConfigNull(row, key) ? "" : LocalText(row->ProductNameLocalID);
}

int64_t GetSpecialOfferCountDown(Offer pack, local_seconds now) {
  if (pack == Offer::NewArtistPack) return CycleSeconds() - StarterPackShownTime(now) % CycleSeconds();
  return DaySeconds - GetSpecialOffersTime(now) % DaySeconds;
}

int64_t GetSpecialOffersTime(local_seconds now) {
  PurchaseModel& model = Shop().Model();
  if (model.SpecialOffersTimestamp == TimeUtils::kNever) {
    model.SpecialOffersTimestamp = TimeUtils::GetTimeStampSeconds();
    Shop().Save();
  }
  Shop().ConvertSpecialOfferTimestamp();
  return std::max<int64_t>((now - TimeUtils::ToLocal(Shop().Corrected(model.SpecialOffersTimestamp))).count(), 0);
}

// ---- the gift bundles

bool CheckFirstOpenSpecialGiftPack() {
  constexpr int kFromLevel = 7, kFromLevelIfShort = 5, kFewGems = 30;
  if (CheckOpenSpecialGiftPack()) return false;
  const bool isShort = User().Model().DiamondCount <= kFewGems || Power().PowerCount() <= kLittleEnergy;
  if (User().MergeLevel() < (isShort ? kFromLevelIfShort : kFromLevel)) return false;
  GetSpecialGiftCountDown();  // begins the first cycle
  return true;
}

bool CheckOpenSpecialGiftPack() {
  return !Shop().Model().SpecialGiftDate.empty();
}

bool ShowSpecialGiftPack(SpecialGiftPack pack) {
  const char* key = PackSales::kGiftBundles[static_cast<size_t>(pack)];
  const sys_seconds last = Shop().GetPurchaseItemModel(key).LastPurchaseTime;
  return last == TimeUtils::kNever || TimeUtils::SecondsSince(last) + GetSpecialGiftCountDown() > CycleSeconds();
}

bool ShowSpecialGiftPack() {
  return PackSales::IsFromChapter(1) && !ShowStarterPack() && ShowsAnyGiftPack();
}

bool ShowSpecialGiftIAPPack() {
  return CheckOpenSpecialGiftPack() && ShowsAnyGiftPack();
}

int64_t GetSpecialGiftCountDown() {
  std::string& first = Shop().Model().SpecialGiftDate;
  if (first.empty()) {
    first = TimeUtils::GetToday().ToText("yyyy-MM-dd");
    Shop().Save();
  }
  const engine::DateTime day = engine::DateTime::TryParse(first).value_or(TimeUtils::GetToday());
  const int64_t passed = (TimeUtils::NowTimeStamp() - TimeUtils::ConvertDateTimeLong(day)).count();
  return CycleSeconds() - std::max<int64_t>(passed, 0) % CycleSeconds();
}

// ---- the packs for a week and for ten minutes

bool CheckFirstOpenInfiniteEnergyPack() {
  return kInfiniteEnergy.TryOpen();
}
bool CheckOpenInfiniteEnergyPack() {
  return kInfiniteEnergy.IsOpen();
}
bool ShowInfiniteEnergyPack() {
  return CheckOpenInfiniteEnergyPack() && !CheckInfiniteEnergyIsBuy() && GetInfiniteEnergyCountDown() >= 0;
}
bool CheckInfiniteEnergyIsBuy() {
  return IsBought(kInfiniteEnergy.productKey);
}
int64_t GetInfiniteEnergyCountDown() {
  return kInfiniteEnergy.SecondsLeft();
}

bool CheckFirstOpenTimeLimitedGiftPack() {
  return kLimitedGift.TryOpen();
}
bool CheckOpenTimeLimitedGiftPack() {
  return kLimitedGift.IsOpen();
}
bool ShowTimeLimitedGiftPack() {
  return CheckOpenTimeLimitedGiftPack() && !PurchaseProxy::HasPurchasedAnyProduct() &&
         GetTimeLimitedGiftCountDown() >= 0;
}
bool CheckTimeLimitedGiftIsBuy() {
  return IsBought(kLimitedGift.productKey);
}
int64_t GetTimeLimitedGiftCountDown() {
  return kLimitedGift.SecondsLeft();
}

bool ShowHyperCoinOrStoryPack() {
  constexpr int kFromLevel = 15;
  return User().MergeLevel() >= kFromLevel;
}

}  // namespace game::SpecialPacks
