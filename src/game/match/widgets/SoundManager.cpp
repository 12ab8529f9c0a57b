#include "game/match/widgets/SoundManager.h"

#include "engine/store/Preferences.h"
#include "game/data/SoundExtension.h"

namespace game {
namespace {

constexpr auto kSoundEnabled = "sound_enabled", kMusicEnabled = "music_enabled", kMusicGroup = "Music";

bool IsSwitchedOn(const char* key) {
  return engine::Preferences::Instance().GetInt(key, 1) != 0;
}

void Switch(const char* key, bool isOn) {
  engine::Preferences::Instance().SetInt(key, isOn);
}

}  // namespace

bool SoundManager::IsSoundEnabled() {
  return IsSwitchedOn(kSoundEnabled);
}

bool SoundManager::IsMusicEnabled() {
  return IsSwitchedOn(kMusicEnabled);
}

void SoundManager::SetSoundEnabled(bool isEnabled) {
  Switch(kSoundEnabled, isEnabled);
}

void SoundManager::SetMusicEnabled(bool isEnabled) {
  Switch(kMusicEnabled, isEnabled);
  SoundExtension::Mute(kMusicGroup, !isEnabled, true);
}

void SoundManager::ToggleSound() {
  SetSoundEnabled(!IsSoundEnabled());
}

void SoundManager::ToggleMusic() {
  SetMusicEnabled(!IsMusicEnabled());
}

void SoundManager::ToggleMusicOnlyState() {
  Switch(kMusicEnabled, !IsMusicEnabled());
}

void BackgroundMusic::OnFirstFrame() {
  if (!SoundManager::IsMusicEnabled()) SoundExtension::Mute(kMusicGroup, true, true);
  SoundExtension::PlayMusic(musicId);
}

}  // namespace game
