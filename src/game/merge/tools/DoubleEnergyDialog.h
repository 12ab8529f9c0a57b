#pragma once

#include "game/ui/BaseDialog.h"

namespace game {

/// Switches double energy on and off.
class DoubleEnergyDialog : public BaseDialog {
  PARTS((engine::SceneObject, onBtn), (engine::SceneObject, offBtn), (engine::SceneObject, onText),
        (engine::SceneObject, offText), (engine::SceneObject, onImg), (engine::SceneObject, offImg))
  CLICKS(OnCloseBtnClick, OnOnBtnClicked, OnOffBtnClicked)

 protected:
  void BeforeScaleAnimation(const engine::Value& userData) override;

 private:
  void OnCloseBtnClick() { Close(); }
  void OnOnBtnClicked() { Switch(false); }
  void OnOffBtnClicked() { Switch(true); }
  void Switch(bool on);
  void Show(bool on);
};

}  // namespace game
