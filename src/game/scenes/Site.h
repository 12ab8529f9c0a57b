#pragma once

#include <string>

/// The game's website.
namespace game::Site {

/// Returns the full address of a path such as "/policy/index.html".
std::string Address(const std::string& path);
/// Opens the page in the system's browser.
void Open(const std::string& path);
/// Opens the feedback page over the game. `source` tells the page where it was opened from.
void OpenFeedback(const std::string& source);

}  // namespace game::Site
