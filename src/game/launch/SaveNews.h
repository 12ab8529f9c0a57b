#pragma once

/// Tells the player about trouble with the saved game.
namespace game::SaveNews {

/// Call this on the launch page, so that players hear why they have to start anew, and again in the first scene.
void Begin();

}  // namespace game::SaveNews
