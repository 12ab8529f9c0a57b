#pragma once

#include <string>

#include "engine/scene/SceneObject.h"

namespace game {

/// Shows who is there, as any picture or as a person who breathes. Some are drawn from the waist up: they step closer,
/// so that all faces look over the card's edge.
void ShowGuest(engine::SceneObject& head, const std::string& picture);

}  // namespace game
