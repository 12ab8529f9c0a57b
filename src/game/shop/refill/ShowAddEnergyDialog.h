#pragma once

#include <string>

#include "game/shop/StoreSource.h"

namespace game {

/// Helps a player without energy: a present for beginners, later offers. `boxId` is the box that asked.
void ShowAddEnergyDialog(StoreSource source, const std::string& boxId);

}  // namespace game
