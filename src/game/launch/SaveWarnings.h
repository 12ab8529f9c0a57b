#pragma once

/// Tells the player about trouble with the saved game.
namespace game::SaveWarnings {

/// Call this on the launch page, so that players hear why they have to start anew, and again in the first scene.
void Show();

}  // namespace game::SaveWarnings
