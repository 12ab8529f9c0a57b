#pragma once

#include "game/debug/console/TesterAction.h"

/// The buttons of the testers' desk, by subject.
namespace game::DeskActions {

std::span<const TesterAction> Purse();
std::span<const TesterAction> Story();
std::span<const TesterAction> Machine();
/// The three-match levels and the coin race.
std::span<const TesterAction> Levels();

/// Asks the server for the player, and writes down what is known of him by now.
void GainMessage();
/// How the next three-match level is fitted to the player.
std::string DescribeStrategy();

/// Ends the story that plays now. False where none does.
bool EndStory();

}  // namespace game::DeskActions
