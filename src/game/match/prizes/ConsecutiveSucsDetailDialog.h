#pragma once

#include "engine/ui/graphics/Image.h"
#include "game/match/dialogs/LevelDialogs.h"
#include "game/ui/BaseDialog.h"

namespace game {

/// Explains what a streak brings for the next level.
class ConsecutiveSucsDetailDialog : public BaseDialog {
  PARTS((engine::Image, Fill), (engine::Image, Stage1), (engine::Image, Stage2), (engine::Image, Stage3))
  CLICKS(OnCloseClick, OnPlay)

 public:
  void OnCloseClick();
  void OnPlay();

 protected:
  void BeforeScaleAnimation(const engine::Value& userData) override;

 private:
  ConsecutiveSucsDetailDialogData data_;
};

}  // namespace game
