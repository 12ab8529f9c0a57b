#pragma once

#include "engine/ui/graphics/Label.h"
#include "game/match/dialogs/BaseLevelDialog.h"
#include "game/match/dialogs/NeedCell.h"
#include "game/ui/BaseDialog.h"

namespace game {

/// Opens when a level is lost. It shows what was missing and whether that cost a life, and offers another try.
class CandyLossDialog : public BaseDialog {
  PARTS((BaseLevelDialog, Panel_), (engine::Label, Text), (engine::SceneObject, MissingList),
        (engine::Several<NeedCell>, MissingList_), (engine::SceneObject, HeartLost), (engine::SceneObject, AgainBtn))
  CLICKS(OnAgain, OnHome)

 public:
  static engine::Value Sample();
  void OnInit(const engine::Value& userData) override;

  /// Plays again. If the player has no life left, the dialog that refills lives opens first.
  void OnAgain();
  void OnHome();

 protected:
  void BeforeScaleAnimation(const engine::Value& userData) override;

 private:
  CandyLossDialogData data_;
  engine::Vec2 besideHeart_;  ///< position of the list
};

}  // namespace game
