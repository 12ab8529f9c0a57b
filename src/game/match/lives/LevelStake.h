#pragma once

#include <functional>
#include <vector>

#include "game/match/MatchKinds.h"

/// What a level costs. Whoever plays one tells here how it goes:
///
///     LevelStake::Begin(taken);   // with the first move: until then, who leaves has lost nothing
///     LevelStake::Win();          // or Lose(), also when the player leaves
///
/// Whatever happens in between, also a kill, costs one life at most. A level that was cut off and goes on at its old
/// place begins no second time.
namespace game::LevelStake {

/// Leads to the levels. Who has no life is shown how to get one first.
void EnterLevels();
/// The player has a life, or needs none now: also for a level that has cost its own already.
bool MayPlay();
/// Shows how to get one, and `play` is called when the player has it and wants to go on.
void AskForLives(std::function<void()> play, std::function<void()> close = {});

/// From now on the level costs a life, unless it is won. The boosters that came along are used up.
void Begin(const std::vector<CandyBoosterType>& taken = {});
/// It costs nothing, and the streak grows.
void Win();
/// The life goes, and with it the streak. False for a level that costs none.
bool Lose();

/// At the start of the game: the last one was ended in the middle of a level.
void CheckThreeMatchGameFail();

}  // namespace game::LevelStake
