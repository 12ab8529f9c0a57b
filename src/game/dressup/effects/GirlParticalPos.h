#pragma once

#include <string_view>
#include <vector>

#include "engine/base/values/Geometry.h"
#include "game/dressup/slots/SlotRules.h"

/// Places on the girl who stands beside some persons, as the camera has them.
namespace game::GirlParticalPos {

/// Of one of her parts. One person's girl is taller than all others.
engine::Vec3 Of(std::string_view anchor, int characterId);

/// Where it sparkles when one of her slots changes; none for slots that are not hers. A task may name other places.
std::vector<engine::Vec3> PlacesOf(const SkinSlot& slot, int taskId, int characterId);

}  // namespace game::GirlParticalPos
