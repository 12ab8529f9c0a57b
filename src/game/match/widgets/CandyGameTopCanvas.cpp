#include "game/match/widgets/CandyGameTopCanvas.h"

#include "game/data/SoundExtension.h"
#include "game/ui/ClickSound.h"

namespace game {
namespace {

constexpr auto kMusic = "Music", kSound = "Sound";

// Mutes or unmutes a group. `sign` covers the switch while the group is muted.
void Toggle(const char* group, engine::SceneObject& sign) {
  SoundExtension::Mute(group, !sign.Active());
  sign.SetActive(!sign.Active());
}

}  // namespace

void CandyGameTopCanvas::OnCreated() {
  AddClickSounds(Object());
  soundClose->SetActive(SoundExtension::IsMuted(kSound));
  musicClose->SetActive(SoundExtension::IsMuted(kMusic));
}

void CandyGameTopCanvas::OnMusicClick() {
  Toggle(kMusic, *musicClose);
}

void CandyGameTopCanvas::OnSoundClick() {
  Toggle(kSound, *soundClose);
}

}  // namespace game
