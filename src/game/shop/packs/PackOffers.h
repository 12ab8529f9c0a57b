#pragma once

#include <vector>

#include "game/analytics/events/StoreEvents.h"
#include "game/data/rows/ShopRows.h"

/// The packs that the home page and the counter offer.
namespace game::PackOffers {

using Packs = std::vector<const DRMergePurchaseItem*>;

/// All that this player may ever be offered there, the most important first. Of the common pack one size stands for
/// all.
Packs All();
/// What is sold when that pack is offered now; none while it is not on sale.
const DRMergePurchaseItem* OnSale(const DRMergePurchaseItem& pack);
/// Those of them that have a picture for a button.
Packs ForButtons();

/// Opens the dialog in which it is sold. `why` is one of the reasons of TLog::ThinkingShopShow.
void Open(const DRMergePurchaseItem& row, int why, TLog::StoreShowSourceFrom openFrom);

}  // namespace game::PackOffers
