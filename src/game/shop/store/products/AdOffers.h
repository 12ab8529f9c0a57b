#pragma once

#include "game/data/rows/ShopRows.h"

/// Films that pay for something in the store.
namespace game::AdOffers {

/// Returns the ad placement of the film that pays for a product.
const char* PlacementOf(const DRMergePurchaseItem& row);

/// Records that the player sees a film's button, once in each visit to the store.
void Report(const char* placement);
void BeginVisit();

/// Whether the store has something for a film now, and the player has not been there today.
bool HasNewOffers();

}  // namespace game::AdOffers
