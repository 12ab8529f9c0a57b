#pragma once

#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

#include "engine/base/links/Signal.h"
#include "game/player/profile/PurchaseModel.h"
#include "game/player/rewards/Flight.h"

/// The store's daily offers: items for the board that are sold for gems, and one gift.
namespace game::DailyOffers {

/// Sent whenever there are other offers. The event DailyOffersRefreshed comes only when they are to be announced.
engine::Signal<>& Changed();
/// Returns the current offers, and renews them if their time is over. The list is empty until the player has come far
/// enough.
const std::vector<DailyOffer>& RefreshDailyOffersItem();
/// Picks nine new offers, among them `mustHaveItemID`. If there are too few items to offer, keeps the old offers and
/// returns false. `reclocking` restarts the time until the next renewal in either case.
bool ResetDailyOffers(bool reclocking, const std::vector<std::string>& mustHaveItemID = {});
bool ModifyDailyOfferForGuide(const std::vector<std::string>& mustHaveItemID);
/// Renews the offers for an advertisement or gems. Returns false if there are no new ones.
bool OnDailyOfferAdRewarded();
int64_t GetDailyOffersRefreshLeftSeconds();
/// Seconds until the player may pay for new offers again.
int64_t GetDailyOffersAdCountDown();
/// Returns nullptr if the item isn't on offer or is sold out.
DailyOffer FindInSellDailyOffer(std::string_view configID, std::string_view type = "3");
/// Grants one of the items and counts it as sold. Take the payment in the same step.
GrantedRewards Give(DailyOffersItemModel& offer);

/// Lists the offers for analytics: item, number left and price.
std::string MakeDailyofferItemList();

}  // namespace game::DailyOffers
