#pragma once

#include "engine/ui/layout/Binding.h"

namespace game {

/// The switches for sound and music beside a level, which a button shows and hides.
class CandyGameTopCanvas : public engine::Component {
  PARTS((engine::SceneObject, settingPage), (engine::SceneObject, soundClose), (engine::SceneObject, musicClose))
  CLICKS(OnSettingBtnClick, OnMusicClick, OnSoundClick)

 public:
  void OnCreated() override;
  void OnSettingBtnClick() { settingPage->SetActive(!settingPage->Active()); }
  void OnMusicClick();
  void OnSoundClick();
  void HideSettings() { settingPage->SetActive(false); }
};

}  // namespace game
