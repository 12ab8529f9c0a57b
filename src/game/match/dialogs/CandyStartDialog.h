#pragma once

#include "engine/ui/graphics/Label.h"
#include "game/match/boosters/BuyBoosterButton.h"
#include "game/match/boosters/Step5LimitBtn.h"
#include "game/match/dialogs/BaseLevelDialog.h"
#include "game/match/dialogs/NeedCell.h"
#include "game/match/dialogs/PanelOfRows.h"
#include "game/match/prizes/SuccessProgress.h"
#include "game/ui/BaseDialog.h"

namespace game {

/// A booster that the player can take along.
class BoardBoosterButton : public BuyBoosterButton {
  PARTS((engine::SceneObject, Taken))

 public:
  void Offer(CandyBoosterType type);
  bool IsTaken() const;

 protected:
  void RefreshAmount() override;

 private:
  void Choose();
};

/// Opens before a level. It shows the goals, the boosters that come along for free, the streak, and the boosters that
/// the player can take along. The last two appear in later levels.
class CandyStartDialog : public BaseDialog {
  PARTS((PanelOfRows, Panel), (BaseLevelDialog, Panel_), (engine::Label, Title), (engine::SceneObject, HardTips),
        (engine::Label, HardTipsText), (engine::SceneObject, GoalList), (engine::Several<NeedCell>, GoalList_),
        (engine::SceneObject, FreeBoosters), (engine::SceneObject, FreeBoosterList),
        (engine::Several<NeedCell>, FreeBoosterList_), (SuccessProgress, SuccessProgress_),
        (engine::SceneObject, Along), (BoardBoosterButton, BoardHorizontalBombBtn),
        (BoardBoosterButton, BoardRoundBombBtn), (BoardBoosterButton, BoardColorBombBtn),
        (Step5LimitBtn, Step5LimitBtn_))
  CLICKS(OnPlay, OnCloseClick, OnStreak)

 public:
  static engine::Value Sample();

  /// Shows the boosters that come along for free. Call it again when the player has paid for more.
  void ShowFreeBoosters(std::vector<LevelNeed> freeBoosters);
  void OnPlay();
  void OnCloseClick();
  /// Explains what the streak brings.
  void OnStreak();

 protected:
  void BeforeScaleAnimation(const engine::Value& userData) override;

 private:
  void ShowTitle();
  void ShowRows();
  void ShowStreak();
  std::vector<CandyBoosterType> Taken() const;

  CandyStartDialogData data_;
};

}  // namespace game
