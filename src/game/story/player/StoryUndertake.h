#pragma once

#include <string>

#include "engine/anim/scenery/Scenery.h"
#include "game/story/script/StoryPart.h"

namespace game {

/// Shows the characters of a story as the player has dressed them, and the places as the player has furnished them.
namespace StoryUndertake {

/// Returns the character's picture, in the look that the player chose or else in their own. Empty for a mere voice.
std::string PictureOf(const StoryPart& part, const StoryForeground& foreground);
/// Adds what the player chose for the scene's place to `room`.
void Furnish(engine::Scenery& room, const StoryPart& part, const StoryScene& scene);

}  // namespace StoryUndertake
}  // namespace game
