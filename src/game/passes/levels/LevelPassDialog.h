#pragma once

#include "engine/ui/controls/Button.h"
#include "engine/ui/graphics/Image.h"
#include "engine/ui/graphics/Label.h"
#include "game/passes/levels/LevelPassProxy.h"
#include "game/passes/track/TrackPage.h"

namespace game {

/// The level pass. A wire holds those levels together whose gold row is sold as one, and the button below sells that of
/// the levels in view.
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
  /// Whatever sells the levels in view.
  void ShowPack();
};

}  // namespace game
