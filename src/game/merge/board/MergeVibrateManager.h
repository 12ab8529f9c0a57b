#pragma once

/// Short vibrations in response to touches, if the player has them switched on.
namespace game::MergeVibrateManager {

bool IsOn();
/// Saves the player's choice.
void SetVibrate(bool isOn);
void Vibrate();
/// Changes between a pulse and a pattern, for testers. Lasts until the run ends.
void Switch();
/// Sets the length of each vibration until the run ends.
void SetDuration(int milliseconds);

}  // namespace game::MergeVibrateManager
