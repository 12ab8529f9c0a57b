#pragma once

#include <optional>
#include <string_view>

#include "engine/base/values/Value.h"

/// Music and sounds by their ids. A missing one is silence.
namespace game::SoundExtension {

/// Takes the place of what played before.
std::optional<int> PlayMusic(int musicId, const engine::Value& userData = {});
void StopMusic();

/// Asked for twice within 29 ms, it plays once.
std::optional<int> PlaySound(int soundId);
/// The same so many steps higher on the scale that all effects share: for things that arrive one after the other.
std::optional<int> PlayHigher(int soundId, int steps);
/// By asset id, in the group "Sound"; this one can't be stopped by `StopSound`.
std::optional<int> PlaySound(int assetId, float volume, bool loop);
inline std::optional<int> PlaySound(int assetId, bool loop) {
  return PlaySound(assetId, 1.0f, loop);
}
/// The last one that was begun.
void StopSound();

// Groups are "Music", "Sound" and "UISound". An unknown one is mute, and nothing can be set on it
bool IsMuted(std::string_view group);
/// Remembered beyond the run, unless it is only for now.
void Mute(std::string_view group, bool mute, bool isTemp = false);
float GetVolume(std::string_view group);
void SetVolume(std::string_view group, float volume);

}  // namespace game::SoundExtension
