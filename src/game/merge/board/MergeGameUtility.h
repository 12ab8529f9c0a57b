#pragma once

/// Rules of the board that many rooms ask for.
namespace game::MergeGameUtility {

/// The player's energy, with that of the energy boxes that wait for him.
int GetPowerTotal();

}  // namespace game::MergeGameUtility
