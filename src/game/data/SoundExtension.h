#pragma once

#include <optional>
#include <string_view>

#include "engine/base/values/Value.h"

/// Plays music and sounds by their ids. Nothing plays for an unknown id.
namespace game::SoundExtension {

/// Replaces the music that is playing.
std::optional<int> PlayMusic(int musicId, const engine::Value& userData = {});
void StopMusic();

/// Does nothing if the last request was for the same sound, 29 ms ago at most.
std::optional<int> PlaySound(int soundId);
/// `pitch` is a factor; 2 is an octave higher.
std::optional<int> PlayAtPitch(int soundId, float pitch);
/// Plays an asset in the group "Sound". `StopSound` does not stop it.
std::optional<int> PlaySound(int assetId, float volume, bool loop);
inline std::optional<int> PlaySound(int assetId, bool loop) {
  return PlaySound(assetId, 1.0f, loop);
}
/// Stops the sound that was started last.
void StopSound();

// Groups are "Music", "Sound" and "UISound". Unknown groups are muted, and can't be changed
bool IsMuted(std::string_view group);
/// Whether the player has switched the group off, whatever else mutes it for now.
bool IsSwitchedOff(std::string_view group);
/// The setting is saved, unless it is temporary.
void Mute(std::string_view group, bool mute, bool isTemp = false);
float GetVolume(std::string_view group);
void SetVolume(std::string_view group, float volume);

}  // namespace game::SoundExtension
