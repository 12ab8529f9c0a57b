#pragma once

/// Our other game, if it is installed on the same device.
namespace game::SisterGame {

bool IsInstalled();
void Start();

}  // namespace game::SisterGame
