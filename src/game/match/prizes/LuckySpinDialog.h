#pragma once

#include "engine/ui/graphics/Label.h"
#include "game/match/dialogs/LevelDialogs.h"
#include "game/tasks/rewards/SpinArea.h"
#include "game/ui/BaseDialog.h"
#include "game/ui/counters/BaseCurrentCell.h"

namespace game {

/// A level is won: take what it pays, or watch a film and multiply the gems by what the needle shows.
class LuckySpinDialog : public BaseDialog {
  PARTS((engine::SceneObject, OnlyCoinContain), (engine::SceneObject, CoinAndDiamondContain), (engine::Label, CoinText),
        (engine::Label, DiamondText), (engine::Label, LittleCoinText), (SpinArea, SpinArea_),
        (engine::Several<engine::Image>, Stars), (engine::Label, DoubleBtnCoinText), (engine::Label, NormalBtnCoinText),
        (CoinCurrentCell, coinCell), (DiamondCurrentCell, diamondCell))

 public:
  static void OpenSpinDialog(LuckySpinDialogData data);
  static engine::Value Sample();

  void OnInit(const engine::Value& userData) override;

 protected:
  void BeforeScaleAnimation(const engine::Value& userData) override;

 private:
  /// One after the other, those that were won with a sound.
  void ShowStars();
  int Multiplied(float factor) const;
  void Finish(bool watched, float factor);
  void Tell(const char* action, const char* click) const;

  LuckySpinDialogData data_;
};

}  // namespace game
