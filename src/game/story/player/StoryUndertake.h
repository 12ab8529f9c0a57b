#pragma once

#include <string>

#include "engine/anim/scenery/Scenery.h"
#include "game/story/script/StoryPart.h"

namespace game {

/// Everybody in a story as the player has dressed them, and the places as the player has furnished them.
namespace StoryUndertake {

/// What somebody looks like; "" for a voice. Without a look that the player chose it is their own.
std::string PictureOf(const StoryPart& part, const StoryForeground& foreground);
/// The scene's place, in a room that is there.
void Furnish(engine::Scenery& room, const StoryScene& scene);

}  // namespace StoryUndertake
}  // namespace game
