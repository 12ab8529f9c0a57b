#pragma once

#include <cstdint>
#include <memory>
#include <string>
#include <vector>

#include "engine/base/text/Json.h"
#include "game/core/utils/TimeUtils.h"

namespace game {

/// What the shop remembers of one product. "Unix" and "local" tell the two kinds of stamps in seconds apart, as
/// TimeUtils has them; 0 is never.
struct PurchaseItemModel {
  FIELDS((std::string, Key), (int, PurchaseModule), (int, PurchaseTimes), (int64_t, LastPurchaseTime),  // Unix
         (int64_t, FirstShownTime),                 // local, of older versions
         (int, OneRoundPurchaseTimes),              // since the pack last opened
         (std::vector<int64_t>, allPurchaseTimes),  // Unix
         (int64_t, OpenTime))                       // local
};

/// A pack that has several prices: the player sees one of them.
struct PackModel {
  FIELDS((std::string, NowProductKey), (std::vector<std::string>, ProductKeys))
};

/// One of the daily offers.
struct DailyOffersItemModel {
  FIELDS((std::string, MergeItemId), (int, Price),  // gems; 0 is a present
         (int, TotalCount), (int, CollectedCount),
         (int, _src),           // 0 by the table or demanded, 1 and 2 chosen for the player's orders or by chance
         (std::string, _type))  // "3" is a thing that was chosen, the others are kinds of the table

  int Left() const { return TotalCount - CollectedCount; }
};
/// Screens keep it while a new list takes the place of the one it stood in.
using DailyOffer = std::shared_ptr<DailyOffersItemModel>;

/// Everything that the shop saves.
struct PurchaseModel {
  static constexpr const char* kBundlesMoved = "1970-01-01";

  FIELDS((std::vector<std::shared_ptr<PurchaseItemModel>>, PurchaseItems),
         ((engine::OrderedMap<std::string, PackModel>), PackModels),  // by the name of the product
         (std::vector<DailyOffer>, DailyOffers),
         (int64_t, SpecialOffersTimestamp, TimeUtils::GetTimeStampSeconds()),  // Unix
         (int64_t, DailyOffersTimestamp), (int64_t, DailyOffersAdTimestamp),   // Unix
         (bool, IsBuyInfiniteEnergy),                                          // of older versions
         (bool, SpecialOfferZeroHour),   // SpecialOffersTimestamp is that of a midnight
         (int64_t, LastShowByBackMain),  // local
         (bool, IsUsePieceSelectorBox), (int64_t, InfiniteEnergyTimestamp), (int64_t, LimitedGiftTimestamp),  // local
         (std::string, SpecialGiftDate, kBundlesMoved),  // "2024-01-31" in older versions
         (int, AllPurchaseTimes))                        // a copy of Payer::TotalPurchaseTimes()
};

}  // namespace game
