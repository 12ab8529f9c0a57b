#pragma once

#include <string>

/// Remembers the pictures that the player chose in a story, so that later scenes show them.
namespace game::ChosenPictures {

/// Pictures of the same choice have names with the same beginning: "room/cake-tower", "room/cake-boat".
void Remember(const std::string& picture);
/// Returns the picture that was chosen instead of this one, or `picture` itself if there was no choice.
std::string InsteadOf(const std::string& picture);

}  // namespace game::ChosenPictures
