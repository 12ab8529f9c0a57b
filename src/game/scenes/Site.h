#pragma once

#include <string>

/// The game's pages in the web.
namespace game::Site {

/// "https://..." for a path such as "/policy/index.html".
std::string Address(const std::string& path);
/// In the system's browser.
void Open(const std::string& path);
/// The page for a word to us, over the game. `source` tells it from where it was opened.
void OpenFeedback(const std::string& source);

}  // namespace game::Site
