#pragma once

namespace game {

/// Asks players who know the game for a rating, once.
void AskForRatingOnce();

}  // namespace game
