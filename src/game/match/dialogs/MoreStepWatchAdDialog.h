#pragma once

#include "game/match/dialogs/BaseLevelDialog.h"
#include "game/match/dialogs/NeedCell.h"
#include "game/ui/BaseDialog.h"

namespace game {

/// Opens after the last move. It shows what is missing, and offers more moves for an ad.
class MoreStepWatchAdDialog : public PauseGameBaseDialog {
  PARTS((BaseLevelDialog, Panel_), (engine::SceneObject, MissingList), (engine::Several<NeedCell>, MissingList_))
  CLICKS(OnDismiss, OnGet)

 public:
  static engine::Value Sample();
  void OnDismiss() { Answer(data_.DismissAction); }
  void OnGet() { Answer(data_.GetAction); }

 protected:
  void BeforeScaleAnimation(const engine::Value& userData) override;

 private:
  void Answer(std::function<void()> answer);

  MoreStepWatchAdDialogData data_;
};

}  // namespace game
