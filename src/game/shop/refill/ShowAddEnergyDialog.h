#pragma once

#include <string>

#include "game/shop/StoreSource.h"

namespace game {

/// Opens the dialog for a player without energy: a present for beginners, offers for everybody else. `boxId` is the box
/// that the player has tapped.
void ShowAddEnergyDialog(StoreSource source, const std::string& boxId);

}  // namespace game
