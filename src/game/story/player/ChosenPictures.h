#pragma once

#include <string>

/// A picture that was an answer is shown again as the one that the reader chose.
namespace game::ChosenPictures {

/// Pictures of one choice have names that begin alike: "room/cake-tower", "room/cake-boat". Nobody changes his choice
/// by reading once more.
void Remember(const std::string& picture);
/// What was chosen in its place; the picture itself where there was no choice.
std::string InsteadOf(const std::string& picture);

}  // namespace game::ChosenPictures
