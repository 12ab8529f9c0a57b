#include "game/shop/packs/SpecialPacks.h"

#include <algorithm>
#include <iterator>
#include <limits>

#include "engine/base/run/Clock.h"
#include "game/analytics/experiments/ABTestHelper.h"
#include "game/data/DataTableUtils.h"
#include "game/player/energy/PowerProxy.h"
#include "game/player/profile/UserProxy.h"
#include "game/player/saving/ProxyManager.h"
#include "game/shop/PurchaseProxy.h"

namespace game::SpecialPacks {
namespace {

constexpr const char *kStarterPack = "NewArtistPack", *kDateForm = "yyyy-MM-dd";
constexpr int kLittleEnergy = 9, kFewGems = 30;
constexpr int64_t kDay = TimeUtils::DaySeconds;

struct Passing {
  const char* productKey;
  int level, mostEnergy;
  int64_t PurchaseModel::*opened;
  int64_t seconds;
  bool onlyForNonPayers;
};
constexpr Passing kPassing[] = {
    {"SpecialArtistPack", 12, kLittleEnergy, &PurchaseModel::InfiniteEnergyTimestamp, 7 * kDay, false},
    {"SpecialLimited-timeGift", 15, std::numeric_limits<int>::max(), &PurchaseModel::LimitedGiftTimestamp, 600, true},
};

const UserProxy& User() {
  return *ProxyManager::Get<UserProxy>();
}
int Energy() {
  return ProxyManager::Get<PowerProxy>()->PowerCount();
}

/// How long a turn of the starter pack and of the bundles lasts.
int64_t Turn() {
  return (ABTestHelper::Instance().Game140() ? 2 : 3) * kDay;
}

int64_t StarterShownFor() {
  return Shop().GetItemShownTime(*DataTableUtils::GetPurchaseItem(kStarterPack));
}

/// Since the offers of the day began.
int64_t SecondsOfOffers() {
  return TimeUtils::GetTimeStampSeconds() - Shop().Model().SpecialOffersTimestamp;
}

/// Whoever has no date yet begins today.
void BeginBundles() {
  std::string& date = Shop().Model().SpecialGiftDate;
  if (!date.empty()) return;
  date = engine::DateTime::Now().ToText(kDateForm);
  Shop().Save();
}

bool ShowsAnyBundle() {
  return std::any_of(std::begin(PurchaseProxy::kGiftBundles), std::end(PurchaseProxy::kGiftBundles),
                     [](const char* key) { return ShowSpecialGiftPack(key); });
}

}  // namespace

// ---- the starter pack and those that share its place

bool CheckFirstOpenStarterPack() {
  constexpr int kFirstLevel = 4;
  return User().MergeLevel() >= kFirstLevel && Shop().GetPurchaseItemModel(kStarterPack).FirstShownTime == 0;
}

bool ShowStarterPack() {
  const PurchaseItemModel& record = Shop().GetPurchaseItemModel(kStarterPack);
  return record.FirstShownTime != 0 && record.PurchaseTimes == 0 && StarterShownFor() <= 2 * kDay;
}

bool ShowSpecialOfferPack(Offer offer) {
  if (offer == Offer::NewArtistPack) return !PurchaseProxy::HasPurchasedProduct(kStarterPack);
  constexpr int64_t kFirstDay = 3;
  const int64_t day = SecondsOfOffers() / kDay;
  return day >= kFirstDay && (day % 2 == 0) == (offer == Offer::CrazyEnergyPack);
}

Offer GetSpecialOfferPack() {
  if (ShowStarterPack()) return Offer::NewArtistPack;
  return ShowSpecialOfferPack(Offer::CrazyCashPack) ? Offer::CrazyCashPack : Offer::CrazyEnergyPack;
}

int64_t GetSpecialOfferCountDown(Offer offer) {
  return offer == Offer::NewArtistPack ? Turn() - StarterShownFor() % Turn() : kDay - SecondsOfOffers() % kDay;
}

// ---- the gift bundles

bool CheckFirstOpenSpecialGiftPack() {
  constexpr int kLevelInNeed = 5, kLevel = 7;
  const int level = User().MergeLevel();
  const bool inNeed = User().Model().DiamondCount <= kFewGems || Energy() <= kLittleEnergy;
  if (!Shop().Model().SpecialGiftDate.empty() || level < (inNeed ? kLevelInNeed : kLevel)) return false;
  BeginBundles();
  return true;
}

bool ShowSpecialGiftPack(const char* productKey) {
  const int64_t last = Shop().GetPurchaseItemModel(productKey).LastPurchaseTime;
  return last <= 0 || TimeUtils::GetTimeStampSeconds() + GetSpecialGiftCountDown() - last > Turn();
}

bool ShowSpecialGiftPack() {
  const std::vector<int>& line = User().Model().StoryLineConfig;
  const bool inFirstChapter =
      line.empty() || std::find(line.begin() + 1, line.end(), User().Model().ChapterID) == line.end();
  return !inFirstChapter && !ShowStarterPack() && ShowsAnyBundle();
}

bool ShowSpecialGiftIAPPack() {
  return !Shop().Model().SpecialGiftDate.empty() && ShowsAnyBundle();
}

int64_t GetSpecialGiftCountDown() {
  BeginBundles();
  const auto start = engine::DateTime::TryParse(Shop().Model().SpecialGiftDate).value_or(engine::DateTime());
  const int64_t passed = (engine::DateTime::Now().ticks - start.ticks) / engine::kTicksPerSecond;
  return Turn() - passed % Turn();
}

// ---- those that pass

bool PassingPack::CheckFirstOpen() const {
  const Passing& pack = kPassing[kind];
  int64_t& opened = Shop().Model().*pack.opened;
  if (opened != 0 || User().MergeLevel() < pack.level || Energy() > pack.mostEnergy) return false;
  opened = TimeUtils::NowTimeStamp();
  Shop().Save();
  return true;
}

bool PassingPack::Show() const {
  const Passing& pack = kPassing[kind];
  const bool bought = pack.onlyForNonPayers ? PurchaseProxy::HasPurchasedAnyProduct()
                                            : PurchaseProxy::HasPurchasedProduct(pack.productKey);
  return Shop().Model().*pack.opened != 0 && !bought && GetCountDown() >= 0;
}

int64_t PassingPack::GetCountDown() const {
  const Passing& pack = kPassing[kind];
  return Shop().Model().*pack.opened + pack.seconds - TimeUtils::NowTimeStamp();
}

}  // namespace game::SpecialPacks
