#pragma once

#include "game/match/dialogs/NeedCell.h"
#include "game/match/dialogs/PanelOfRows.h"
#include "game/ui/BaseDialog.h"

namespace game {

/// Opens after the last move. It shows what is missing, and offers more moves for an ad, or the player's boosters.
class MoreStepWatchAdDialog : public PauseGameBaseDialog {
  PARTS((PanelOfRows, Panel), (engine::SceneObject, MissingList), (engine::Several<NeedCell>, missingList_),
        (engine::SceneObject, Ad), (engine::SceneObject, Boosters), (engine::SceneObject, BoosterList),
        (engine::Several<NeedCell>, boosterList_))
  CLICKS(OnDismiss, OnGet)

 public:
  static engine::Value Sample();
  void OnDismiss() { Answer(data_.DismissAction); }
  void OnGet() { Answer(data_.GetAction); }

 protected:
  void BeforeScaleAnimation(const engine::Value& userData) override;

 private:
  void ShowOffers();
  /// An ad that the player watched for a booster may end only now.
  void OnBoosters(engine::Args&) { ShowOffers(); }
  void Answer(std::function<void()> answer);

  MoreStepWatchAdDialogData data_;
};

}  // namespace game
