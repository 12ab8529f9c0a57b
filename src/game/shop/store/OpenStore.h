#pragma once

#include "game/player/PlayerHooks.h"

namespace game {

void OpenStoreFrom(StoreButton button);
/// Called when the player can't pay `price` gems. Opens the store at its gems, or scrolls there if the store is open.
void OpenStoreForGems(int price, const UseDiamondExtParameters& reason);
/// Opens the store at no special section for a player who can't pay `price`, whatever the currency. `ui` names the page
/// in analytics.
void OpenStoreFromPage(int price, const std::string& ui);

}  // namespace game
