#pragma once

#include "engine/ui/controls/Button.h"
#include "engine/ui/graphics/Image.h"
#include "engine/ui/graphics/Label.h"
#include "game/passes/levels/LevelPassProxy.h"
#include "game/passes/track/TrackPage.h"

namespace game {

/// The page of the level pass. A frame surrounds the levels whose paid rewards are sold together, and the button below
/// sells those in view.
class LevelPassDialog : public TrackPage {
  PARTS((engine::Button, CloseButton), (engine::Label, LevelText), (engine::Image, LevelProgress),
        (engine::SceneObject, PayBox), (engine::SceneObject, UnlockButton), (engine::SceneObject, UnlockedButton))
  CLICKS(ClickUnlockButton)

 public:
  static engine::Value Sample();
  void OnInit(const engine::Value& userData) override;
  void ClickUnlockButton();

 protected:
  void BeforeScaleAnimation(const engine::Value& userData) override;
  void RefreshDisplayedItem() override;
  void OnCentreChanged(int) override { ShowPack(); }
  RewardTrack& Track() const override { return LevelPass(); }

 private:
  void Leave();
  /// Shows the pack that unlocks the levels in view.
  void ShowPack();
};

}  // namespace game
