#pragma once

#include "engine/ui/controls/Button.h"
#include "engine/ui/graphics/Label.h"
#include "game/match/dialogs/LevelDialogs.h"
#include "game/tasks/rewards/SpinArea.h"
#include "game/ui/BaseDialog.h"

namespace game {

/// Opens when a level is won. The player takes the reward, or watches an ad to multiply the gems as the needle shows.
class LuckySpinDialog : public BaseDialog {
  PARTS((engine::SceneObject, OnlyCoinContain), (engine::SceneObject, CoinAndDiamondContain), (engine::Label, CoinText),
        (engine::Label, DiamondText), (engine::Label, LittleCoinText), (SpinArea, SpinArea_),
        (engine::Several<engine::Image>, Stars), (engine::Button, DiamondBtn), (engine::Label, DoubleBtnCoinText),
        (engine::Label, NormalBtnCoinText), (engine::Image, GemHeap), (engine::Image, CoinHeap),
        (engine::Image, CoinHeap2))

 public:
  static void OpenSpinDialog(LuckySpinDialogData data);
  static engine::Value Sample();
  /// Returns the factor under an arrow that is turned by that many degrees, from 0 to 360.
  static float DoubledMultipe(float ang);

  void OnInit(const engine::Value& userData) override;

 protected:
  void BeforeScaleAnimation(const engine::Value& userData) override;

 private:
  /// Shows the stars one after the other, with a sound for those that were won.
  void ShowStars();
  int Multiplied(float factor) const;
  void Finish(bool watched, float factor);
  void Report(const char* action, const char* click) const;

  LuckySpinDialogData data_;
};

}  // namespace game
