#pragma once

#include "engine/ui/graphics/Image.h"
#include "engine/ui/graphics/Label.h"
#include "game/match/dialogs/LevelDialogs.h"
#include "game/ui/BaseDialog.h"
#include "game/ui/counters/BaseCurrentCell.h"

namespace game {

/// Offers two boosters and more moves, for an ad or gems, to a player who keeps losing.
class ConsecutiveFailPropDialog : public PauseGameBaseDialog {
  PARTS((engine::Image, ImgL), (engine::Image, ImgR), (engine::SceneObject, StepTrsf), (engine::Label, MovesTxt),
        (engine::Label, MovesTxt2), (engine::Label, Diamondtext), (engine::SceneObject, DiamondIcon),
        (engine::SceneObject, AdButton), (engine::SceneObject, NoAdMask), (engine::SceneObject, NoAdText),
        (DiamondCurrentCell, DiamondCounter))
  CLICKS(OnCloseClick, OnAd, OnDiamond)

 public:
  void OnCloseClick();
  void OnAd();
  void OnDiamond();

 protected:
  void BeforeScaleAnimation(const engine::Value& userData) override;

 private:
  ConsecutiveFailPropDialogData data_;
  bool hasBuy_ = false;  ///< the gems are paid and on their way
};

}  // namespace game
