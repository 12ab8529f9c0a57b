#pragma once

/// Tells the player what befalls his saved game.
namespace game::SaveNews {

void Begin();

}  // namespace game::SaveNews
