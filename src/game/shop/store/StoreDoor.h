#pragma once

namespace game {

struct UseDiamondExtParameters;

/// What leads to the store at the top of the screen, and the store's own button.
enum class StoreDoor { Diamonds, Energy, Shop };

/// Opens the store at what that counter lacks; by its own button, where the player can pay.
void OpenStoreFrom(StoreDoor door);
/// The player can't pay so many: opens the store at its gems, or turns to them where it is open already.
void OpenStoreForGems(int price, const UseDiamondExtParameters& reason);

}  // namespace game
