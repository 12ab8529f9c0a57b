#pragma once

namespace game {

/// Collects rewards and closes pop-ups that are in the bot's way.
void DismissPopUps();

}  // namespace game
