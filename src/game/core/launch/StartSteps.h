#pragma once

#include <span>

#include "game/core/launch/Steps.h"

/// What the rooms of the game do on the way to the first scene. A room that is built puts its action into its line;
/// the order stays.
namespace game::StartSteps {

/// The launch page is on its way. Nobody waits for what is asked of the net here.
std::span<const Step> BesideLaunchPage();
/// The first files are read, and the player may go on.
std::span<const Step> AfterLaunchPage();
/// All tables are there. The saved game is loaded here.
std::span<const Step> WithTables();
/// The first scene comes next.
std::span<const Step> BeforeFirstScene();

}  // namespace game::StartSteps
