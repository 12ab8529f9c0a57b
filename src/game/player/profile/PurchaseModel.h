#pragma once

#include <cstdint>
#include <memory>
#include <string>
#include <vector>

#include "engine/base/text/Json.h"
#include "game/core/utils/TimeUtils.h"

namespace game {

/// The shop's record of one product. A timestamp of 0 means never.
struct PurchaseItemModel {
  FIELDS((std::string, Key), (int, PurchaseModule), (int, PurchaseTimes), (sys_seconds, LastPurchaseTime),
         (local_seconds, FirstShownTime), (int, OneRoundPurchaseTimes),  // since the pack last opened
         (std::vector<sys_seconds>, allPurchaseTimes), (local_seconds, OpenTime))
};

/// A pack that has several prices, of which the player sees one.
struct PackModel {
  FIELDS((std::string, NowProductKey), (std::vector<std::string>, ProductKeys))
};

/// One of the daily offers.
struct DailyOffersItemModel {
  FIELDS((std::string, MergeItemId), (int, Price),  // diamonds; 0 for a gift
         (int, TotalCount), (int, CollectedCount),
         (int, _src),           // 0 from the table or requested, 1 for the player's orders, 2 random
         (std::string, _type))  // "3" for an item that was chosen; other values are types in the table

  int Left() const { return TotalCount - CollectedCount; }
};
/// Shared, so that screens can keep an offer after the list has been replaced.
using DailyOffer = std::shared_ptr<DailyOffersItemModel>;

/// Everything that the shop saves.
struct PurchaseModel {
  FIELDS((std::vector<std::shared_ptr<PurchaseItemModel>>, PurchaseItems),
         ((engine::OrderedMap<std::string, PackModel>), PackModels),  // by product name
         (std::vector<DailyOffer>, DailyOffers),
         (sys_seconds, SpecialOffersTimestamp, TimeUtils::GetTimeStampSeconds()), (sys_seconds, DailyOffersTimestamp),
         (sys_seconds, DailyOffersAdTimestamp), (bool, IsBuyInfiniteEnergy),  // from older versions
         (bool, SpecialOfferZeroHour),  // whether SpecialOffersTimestamp is a midnight
         (local_seconds, LastShowByBackMain), (bool, IsUsePieceSelectorBox), (local_seconds, InfiniteEnergyTimestamp),
         (local_seconds, LimitedGiftTimestamp), (std::string, SpecialGiftDate),  // such as "2024-01-31"
         (int, AllPurchaseTimes))                                                // purchases with money
};

}  // namespace game
