#pragma once

/// Tells the player what befalls his saved game.
namespace game::SaveNews {

/// On the first page, so that whoever has to begin anew hears why before he does, and with the first scene.
void Begin();

}  // namespace game::SaveNews
