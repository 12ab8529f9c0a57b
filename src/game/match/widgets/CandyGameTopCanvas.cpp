#include "game/match/widgets/CandyGameTopCanvas.h"

#include "game/data/SoundExtension.h"
#include "game/ui/ClickSound.h"

namespace game {
namespace {

constexpr auto kMusic = "Music", kSound = "Sound";

/// `sign` covers the switch of a group that is mute.
void Toggle(const char* group, engine::SceneObject& sign) {
  SoundExtension::Mute(group, !sign.Active());
  sign.SetActive(!sign.Active());
}

}  // namespace

void CandyGameTopCanvas::OnCreated() {
  SoundClicks(Object());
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
