#pragma once

#include <functional>
#include <vector>

#include "game/match/MatchKinds.h"

/// Charges the player for a level. Report here how the level goes:
///
///     LevelStake::Begin(taken);   // with the first move; leaving before that costs nothing
///     LevelStake::Win();          // or Lose(), also when the player leaves
///
/// Whatever happens in between, even if the game is killed, a level costs one life at most. Don't call Begin() again
/// for a level that continues after an interruption.
namespace game::LevelStake {

/// Opens the levels. If the player has no life, the dialog that refills lives opens first.
void EnterLevels();
/// Returns whether the player can play: because they have a life, or because levels are free now. An unfinished level
/// waits for that, too.
bool MayPlay();
/// Opens the dialog that refills lives. `play` is called when the player has a life and wants to continue.
void AskForLives(std::function<void()> play, std::function<void()> close = {});

/// Uses up the boosters that were taken along. From now on, the level costs a life unless it is won.
void Begin(const std::vector<CandyBoosterType>& taken = {});
/// Ends the level without costs and extends the streak.
void Win();
/// Takes the life and ends the streak. Returns false if the level costs no life.
bool Lose();

/// Takes the life that an unfinished level costs. Call this at the start of the game: the level itself goes on. Returns
/// false if there is none or it costs no life.
bool CheckThreeMatchGameFail();

}  // namespace game::LevelStake
