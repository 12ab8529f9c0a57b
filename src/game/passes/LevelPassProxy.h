#pragma once

/// The pass on which each merge level has a reward for everybody, and one for who has paid.
namespace game::LevelPassProxy {

bool CheckLevelPassActivityOpen();
/// A level that was reached has a reward that the player may take.
bool HasWaitingReward();
/// The player has not been shown around yet.
bool GuideWaits();

}  // namespace game::LevelPassProxy
