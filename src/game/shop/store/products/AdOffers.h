#pragma once

#include "game/data/rows/ShopRows.h"

/// Ads that pay for something in the store.
namespace game::AdOffers {

/// Returns the ad placement of the ad that pays for a product.
const char* PlacementOf(const DRMergePurchaseItem& row);

/// Records that the player sees an ad's button, once in each visit to the store.
void Report(const char* placement);
void BeginVisit();

/// Whether the store has something for an ad now.
bool HasNewOffers();

}  // namespace game::AdOffers
