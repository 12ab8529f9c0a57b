#pragma once

namespace game {

/// What leads to the store at the top of the screen, and the store's own button.
enum class StoreDoor { Diamonds, Energy, Shop };

/// Opens the store at what that counter lacks; by its own button, where the player can pay.
void OpenStoreFrom(StoreDoor door);

}  // namespace game
