/*
 * Opens, times and closes a fixed set of packs by stamps in the purchase save. A Pack is the index
 * of its row in kRules, which holds its key, condition and lengths. CheckFirstOpen tests the
 * condition and has Open write the stamp; SinceOpening turns the stamp into elapsed seconds, on
 * which CountDown and most of Shows rest. The three bundles share one date, so opening one opens
 * them all. Asking about a bundle can itself write to the save, because CountDown opens it if need
 * be.
 */
#include "game/shop/packs/FixedPacks.h"

#include <algorithm>
#include <iterator>
#include <optional>

#include "game/analytics/experiments/ABTestHelper.h"
#include "game/shop/PurchaseProxy.h"

namespace game::FixedPacks {
namespace {

constexpr int64_t kDay = TimeUtils::DaySeconds;

struct Rule {
  const char* productKey;
  // When it opens, in the words of the table
  int conditionType;
  const char* conditionData;
  int64_t seconds, secondsForPayers;
  bool again;  ///< it opens anew as soon as its time is over
};
// RuleOf indexes this table with the enum value, so the rows must stay in the order of Pack.
constexpr Rule kRules[] = {
    {"NewArtistPack", 1, "4", 3 * kDay, 2 * kDay, true},
    {"CrazyEnergyPack", 1, "0", kDay, kDay, true},
    {"CrazyCashPack", 1, "0", kDay, kDay, true},
    {"MiniBundle", 4, "5,9,30,7", 3 * kDay, 2 * kDay, true},
    {"LuxuryBundle", 4, "5,9,30,7", 3 * kDay, 2 * kDay, true},
    {"MegaBundle", 4, "5,9,30,7", 3 * kDay, 2 * kDay, true},
    {"SpecialArtistPack", 3, "12,9,-1", 7 * kDay, 7 * kDay, false},
    {"SpecialLimited-timeGift", 1, "15", 600, 600, false},
};
constexpr Pack kBundles[] = {Pack::MiniBundle, Pack::LuxuryBundle, Pack::MegaBundle};

const Rule& RuleOf(Pack pack) {
  return kRules[static_cast<size_t>(pack)];
}

PurchaseItemModel& RecordOf(Pack pack) {
  return Shop().GetPurchaseItemModel(RuleOf(pack).productKey);
}

int64_t Length(Pack pack) {
  return ABTestHelper::Instance().Game140() ? RuleOf(pack).secondsForPayers : RuleOf(pack).seconds;
}

bool Holds(int conditionType, const char* conditionData) {
  return PurchaseProxy::CheckConditionTypeInExcel({.ConditionType = conditionType, .ConditionData = conditionData});
}

/// Of a local stamp that may be none.
std::optional<int64_t> Since(int64_t& stamp) {
  // A stamp of 0 means never opened. It becomes nullopt so that 0 elapsed seconds can still mean
  // opened just now.
  return stamp == 0 ? std::nullopt : std::optional(TimeUtils::TimePassed(stamp, TimeUtils::NowTimeStamp()));
}

std::optional<int64_t> SinceOpening(Pack pack) {
  PurchaseModel& model = Shop().Model();
  switch (pack) {
    case Pack::Starter:
      return Since(RecordOf(pack).FirstShownTime);
    case Pack::CrazyEnergy:
    case Pack::CrazyCash:
      return Shop().GetSpecialOffersTime();
    case Pack::MiniBundle:
    case Pack::LuxuryBundle:
    case Pack::MegaBundle: {
      const auto date = engine::DateTime::TryParse(model.SpecialGiftDate);
      // A date that can't be parsed counts as not opened.
      return date ? std::optional(TimeUtils::NowTimeStamp() - TimeUtils::ConvertDateTimeLong(*date)) : std::nullopt;
    }
    case Pack::InfiniteEnergy:
      return Since(model.InfiniteEnergyTimestamp);
    case Pack::LimitedGift:
      return Since(model.LimitedGiftTimestamp);
  }
  return std::nullopt;
}

void Open(Pack pack) {
  PurchaseModel& model = Shop().Model();
  const int64_t now = TimeUtils::NowTimeStamp();
  if (pack == Pack::Starter) {
    RecordOf(pack).FirstShownTime = now;
  } else if (pack == Pack::InfiniteEnergy) {
    model.InfiniteEnergyTimestamp = now;
  } else if (pack == Pack::LimitedGift) {
    model.LimitedGiftTimestamp = now;
  } else {
    // Only the day is stored, so the rounds of the bundles are counted from the start of that day,
    // not from the moment of opening.
    model.SpecialGiftDate = TimeUtils::GetToday().ToText("yyyy-MM-dd");
  }
  Shop().SavePurchase();
}

/// These two take turns from the fourth day on.
bool IsItsDay(Pack pack, int64_t since) {
  constexpr int kDaysBefore = 3;
  // Days 0 to 2 belong to neither pack. Day 3 is odd and goes to CrazyCash, day 4 is even and goes
  // to CrazyEnergy.
  const int64_t day = since / kDay;
  return day >= kDaysBefore && (day % 2 == 0) == (pack == Pack::CrazyEnergy);
}

/// Since it opened anew.
bool WasBoughtThisTime(Pack pack) {
  const int64_t last = RecordOf(pack).LastPurchaseTime;
  // CountDown minus Length is the time already spent in this round, as a negative number. Four
  // days after opening, with rounds of three days, CountDown is two days, so the round began one
  // day ago. A pack never bought returns before CountDown can open it.
  return last > 0 && last >= TimeUtils::GetTimeStampSeconds() + CountDown(pack) - Length(pack);
}

bool IsBundle(Pack pack) {
  return std::find(std::begin(kBundles), std::end(kBundles), pack) != std::end(kBundles);
}

bool AnyBundle() {
  return std::any_of(std::begin(kBundles), std::end(kBundles), Shows);
}

}  // namespace

bool CheckFirstOpen(Pack pack) {
  // The condition matters only until the pack opens; losing it later doesn't close the pack.
  if (IsOpened(pack) || !Holds(RuleOf(pack).conditionType, RuleOf(pack).conditionData)) return false;
  Open(pack);
  return true;
}

bool IsOpened(Pack pack) {
  return SinceOpening(pack).has_value();
}

bool Shows(Pack pack) {
  if (IsBundle(pack)) return !WasBoughtThisTime(pack);
  const std::optional<int64_t> since = SinceOpening(pack);
  if (!since) return false;
  if (pack == Pack::CrazyEnergy || pack == Pack::CrazyCash) return IsItsDay(pack, *since);
  // Any purchase at all ends the limited gift, while the other packs that get here end with their
  // own purchase.
  const bool isGone = pack == Pack::LimitedGift ? PurchaseProxy::HasPurchasedAnyProduct() : IsBought(pack);
  return !isGone && *since <= RuleOf(pack).secondsForPayers;
}

int64_t CountDown(Pack pack) {
  if (IsBundle(pack) && !IsOpened(pack)) Open(pack);
  const int64_t since = SinceOpening(pack).value_or(0), length = Length(pack);
  // A pack that opens anew counts down within its current round and jumps back to the full length.
  // The others go below zero once their time is over: 700 seconds into 600 gives -100.
  return length - (RuleOf(pack).again ? since % length : since);
}

bool IsBought(Pack pack) {
  return PurchaseProxy::HasPurchasedProduct(RuleOf(pack).productKey);
}

Pack GetSpecialOfferPack() {
  if (Shows(Pack::Starter)) return Pack::Starter;
  // CrazyEnergy is also the answer when none of the three is on sale, so the result alone doesn't
  // say that the pack shows.
  return Shows(Pack::CrazyCash) ? Pack::CrazyCash : Pack::CrazyEnergy;
}

bool ShowSpecialGiftPack() {
  constexpr int kChapter = 2;
  return Holds(kChapter, "1") && !Shows(Pack::Starter) && AnyBundle();
}

bool ShowSpecialGiftIAPPack() {
  // One bundle speaks for all three, as they share the date. It must be asked first, since a
  // bundle that was never bought passes Shows even before it is opened.
  return IsOpened(Pack::MiniBundle) && AnyBundle();
}

}  // namespace game::FixedPacks
