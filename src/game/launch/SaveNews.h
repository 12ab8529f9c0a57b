#pragma once

/// Tells the player what befalls his saved game.
namespace game::SaveNews {

/// Who has to begin anew hears why before he does; everybody else when the first scene comes.
void Begin();

}  // namespace game::SaveNews
