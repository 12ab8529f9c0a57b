#pragma once

/// When somebody plays who buys no energy: some times a day, each until he has none left.
namespace game::Sittings {

/// Lets the wall clock keep up with a game that runs quickly. To be called in every frame.
void KeepPace();
/// The game sleeps until the next sitting.
void SleepUntilNext();

}  // namespace game::Sittings
