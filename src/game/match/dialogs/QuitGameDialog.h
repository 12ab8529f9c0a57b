#pragma once

#include "engine/ui/graphics/Label.h"
#include "game/match/dialogs/LevelDialogs.h"
#include "game/ui/BaseDialog.h"

namespace game {

/// Pauses a level and asks whether the player wants to leave it.
class QuitGameDialog : public PauseGameBaseDialog {
  PARTS((engine::Label, Text), (engine::SceneObject, Heart))
  CLICKS(OnLeaveClick, OnContinueClick, OnCloseClick)

 public:
  void OnLeaveClick();
  void OnContinueClick();
  void OnCloseClick();

 protected:
  void BeforeScaleAnimation(const engine::Value& userData) override;

 private:
  void Report(const char* action, const char* type) const;

  QuitGameDialogData data_;
};

}  // namespace game
