#pragma once

#include "engine/ui/graphics/Label.h"
#include "game/match/boosters/BuyBoosterButton.h"
#include "game/match/boosters/Step5LimitBtn.h"
#include "game/match/dialogs/NeedCell.h"
#include "game/match/dialogs/PanelOfRows.h"
#include "game/match/prizes/SuccessProgress.h"
#include "game/ui/BaseDialog.h"

namespace game {

/// A booster that may come along.
class BoosterToTake : public BuyBoosterButton {
  PARTS((engine::SceneObject, Taken))

 public:
  void Offer(CandyBoosterType type);
  bool IsTaken() const;

 protected:
  void RefreshAmount() override;

 private:
  void Choose();
};

/// Before a level: what is to find, what comes along for nothing, the streak, and what else may come along. The last
/// two come with later levels.
class CandyStartDialog : public BaseDialog {
  PARTS((PanelOfRows, Panel), (engine::Label, Title), (engine::SceneObject, hardTips), (engine::Label, hardTipsText),
        (engine::SceneObject, GoalList), (engine::Several<NeedCell>, goalList_), (engine::SceneObject, Presents),
        (engine::SceneObject, PresentList), (engine::Several<NeedCell>, presentList_),
        (SuccessProgress, SuccessProgress_), (engine::SceneObject, Along), (BoosterToTake, BoardHorizontalBombBtn),
        (BoosterToTake, BoardRoundBombBtn), (BoosterToTake, BoardColorBombBtn), (Step5LimitBtn, Step5LimitBtn_))
  CLICKS(OnPlay, OnCloseClick, OnStreak)

 public:
  static engine::Value Sample();

  /// They are there as soon as they are paid.
  void ShowPresents(std::vector<LevelNeed> presents);
  void OnPlay();
  void OnCloseClick();
  /// Tells what it brings.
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
