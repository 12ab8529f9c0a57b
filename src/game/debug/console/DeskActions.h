#pragma once

#include "game/debug/console/TesterAction.h"

/// The buttons of the testers' desk, grouped by subject.
namespace game::DeskActions {

std::span<const TesterAction> Purse();
std::span<const TesterAction> Story();
std::span<const TesterAction> Machine();
/// For the three-match levels and the coin race.
std::span<const TesterAction> Levels();

/// Asks the server who the player is, and logs what is known so far.
void GainMessage();
/// Describes how the next three-match level is adapted to the player.
std::string DescribeStrategy();

/// Ends the current story, if there is one.
void EndStory();

}  // namespace game::DeskActions
