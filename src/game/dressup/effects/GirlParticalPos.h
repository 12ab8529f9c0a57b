#pragma once

#include <string_view>
#include <vector>

#include "engine/base/values/Geometry.h"
#include "game/dressup/slots/SlotRules.h"

/// Places on the girl who stands beside some characters, in camera coordinates.
namespace game::GirlParticalPos {

/// Returns the place of one of her parts. Chloe's girl is taller than the others.
engine::Vec3 Of(std::string_view anchor, int characterId);

/// Returns whether a task changes the girl and not the character.
bool IsGirl(int taskId);
/// Returns where it sparkles when one of her slots changes. Empty if the slot isn't hers. Tasks may change the places.
std::vector<engine::Vec3> PlacesOf(const SkinSlot& slot, int taskId, int characterId);

}  // namespace game::GirlParticalPos
