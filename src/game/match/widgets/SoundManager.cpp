#include "game/match/widgets/SoundManager.h"

#include "engine/store/Preferences.h"
#include "game/data/SoundExtension.h"

namespace game {
namespace {

constexpr auto kSoundEnabled = "sound_enabled", kMusicEnabled = "music_enabled", kMusicGroup = "Music";

bool IsOn(const char* key) {
  return engine::Preferences::Instance().GetInt(key, 1) != 0;
}

void Set(const char* key, bool isOn) {
  engine::Preferences::Instance().SetInt(key, isOn);
}

}  // namespace

bool SoundManager::IsSoundEnabled() {
  return IsOn(kSoundEnabled);
}

bool SoundManager::IsMusicEnabled() {
  return IsOn(kMusicEnabled);
}

void SoundManager::SetSoundEnabled(bool isEnabled) {
  Set(kSoundEnabled, isEnabled);
}

void SoundManager::SetMusicEnabled(bool isEnabled) {
  Set(kMusicEnabled, isEnabled);
  SoundExtension::Mute(kMusicGroup, !isEnabled, true);
}

void SoundManager::ToggleSound() {
  SetSoundEnabled(!IsSoundEnabled());
}

void SoundManager::ToggleMusic() {
  SetMusicEnabled(!IsMusicEnabled());
}

void SoundManager::ToggleMusicOnlyState() {
  Set(kMusicEnabled, !IsMusicEnabled());
}

void BackgroundMusic::OnFirstFrame() {
  if (!SoundManager::IsMusicEnabled()) SoundExtension::Mute(kMusicGroup, true, true);
  SoundExtension::PlayMusic(musicId);
}

}  // namespace game
