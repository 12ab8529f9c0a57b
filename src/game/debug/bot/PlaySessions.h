#pragma once

/// The sessions of a player who buys no energy: a few times a day, each until the energy runs out.
namespace game::PlaySessions {

/// Makes the wall clock keep up with the accelerated game. Call this in every frame.
void KeepPace();
/// Suspends the game until the next session.
void SleepUntilNext();

}  // namespace game::PlaySessions
