#pragma once

/// Our other game, on the same phone.
namespace game::SisterGame {

bool IsInstalled();
void Start();

}  // namespace game::SisterGame
