#pragma once

/// The short pulses with which the board answers a finger, if the player wants them.
namespace game::MergeVibrateManager {

bool IsOn();
/// Remembered beyond the run.
void SetVibrate(bool isOn);
void Vibrate();
/// Of each pulse, until the run ends.
void SetDuration(int milliseconds);

}  // namespace game::MergeVibrateManager
