#pragma once

#include "engine/ui/layout/Binding.h"

namespace game {

/// Switches for sound and music during a level. A button shows and hides them.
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
