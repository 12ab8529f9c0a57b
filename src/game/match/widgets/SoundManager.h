#pragma once

// Nothing in the game uses this yet.

#include "engine/scene/Component.h"

namespace game {

/// Switches for sound and music that belong to the levels. They are saved apart from those of the game's settings.
namespace SoundManager {

bool IsSoundEnabled();
bool IsMusicEnabled();
void SetSoundEnabled(bool isEnabled);
/// Also mutes the music, or lets it play.
void SetMusicEnabled(bool isEnabled);
void ToggleSound();
void ToggleMusic();
/// Changes only what is saved, not what is heard.
void ToggleMusicOnlyState();

}  // namespace SoundManager

/// Plays music, which stays mute if the levels' own switch is off.
class BackgroundMusic : public engine::Component {
 public:
  int musicId = 0;
  void OnFirstFrame() override;
};

}  // namespace game
