#pragma once

#include <vector>

#include "game/analytics/events/StoreEvents.h"
#include "game/data/rows/ShopRows.h"

/// The packs that the home page and the counter offer.
namespace game::PackOffers {

using Packs = std::vector<const DRMergePurchaseItem*>;

/// Returns all packs that this player may ever be offered there, the most important first. The common pack is listed
/// once for all its sizes.
Packs All();
/// Returns the product that is sold when `pack` is offered now, or nullptr while it isn't on sale.
const DRMergePurchaseItem* OnSale(const DRMergePurchaseItem& pack);
/// Returns the packs on sale that have a picture for a button.
Packs ForButtons();

/// Opens the dialog that sells the pack. `why` is one of the reasons of TLog::ThinkingShopShow.
void Open(const DRMergePurchaseItem& row, int why, TLog::StoreShowSourceFrom openFrom);

}  // namespace game::PackOffers
