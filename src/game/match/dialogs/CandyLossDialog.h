#pragma once

#include "engine/ui/graphics/Label.h"
#include "game/match/dialogs/NeedCell.h"
#include "game/ui/BaseDialog.h"

namespace game {

/// No moves left: what was missing, the life that it cost, once more or home.
class CandyLossDialog : public BaseDialog {
  PARTS((engine::Label, Text), (engine::SceneObject, MissingList), (engine::Several<NeedCell>, missingList_),
        (engine::SceneObject, HeartLost), (engine::SceneObject, AgainBtn))
  CLICKS(OnAgain, OnHome)

 public:
  static engine::Value Sample();
  void OnInit(const engine::Value& userData) override;

  /// Who has no life left is shown how to get one.
  void OnAgain();
  void OnHome();

 protected:
  void BeforeScaleAnimation(const engine::Value& userData) override;

 private:
  CandyLossDialogData data_;
  engine::Vec2 besideHeart_;  ///< where the list is
};

}  // namespace game
