#pragma once

namespace game {

/// Loads the pictures, fonts and text styles. Throws if a file is missing or damaged.
void LoadVisuals();
/// Loads everything again after a patch has brought newer files, and rebuilds all pages.
void ReloadVisuals();

}  // namespace game
