#pragma once

/// The levels of the three-match game.
namespace game::PuzzleMatchManager {

/// That the player plays next.
int CurrentLevel();

}  // namespace game::PuzzleMatchManager
