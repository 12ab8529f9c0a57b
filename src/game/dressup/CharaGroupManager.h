#pragma once

namespace game::CharaGroupManager {

/// The player may dress somebody of the wardrobe.
bool IsWardrobeUnlocked();

}  // namespace game::CharaGroupManager
