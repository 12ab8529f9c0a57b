#pragma once

namespace game {

/// The counters that lead to the store.
enum class StoreDoor { Diamonds, Energy };

/// Opens the store at what that counter lacks.
void OpenStoreFrom(StoreDoor door);

}  // namespace game
