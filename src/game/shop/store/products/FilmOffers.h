#pragma once

#include "game/data/rows/ShopRows.h"

/// Films that pay for something in the store.
namespace game::FilmOffers {

/// Where the ad service counts the film for that product.
const char* PlacementOf(const DRMergePurchaseItem& row);

/// The player sees the button: the records hear of it once in each visit.
void Tell(const char* placement);
void BeginVisit();

/// The store has something for a film right now, and the player has not been there today.
bool HasNews();

}  // namespace game::FilmOffers
