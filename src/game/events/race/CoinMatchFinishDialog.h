#pragma once

#include "game/events/race/RacePages.h"
#include "game/ui/BaseDialog.h"

namespace game {

/// Shows the player's place in each round when the last round is finished or the race's time is up.
class CoinMatchFinishDialog : public BaseDialog {
  PARTS((engine::SceneObject, WellDonePanel), (engine::SceneObject, RaceEndedPanel), (engine::SceneObject, Rounds),
        (engine::SceneObject, RewardMark), (engine::SceneObject, NoRounds))
  CLICKS(OnClickButton)

 public:
  /// Closes the dialog, and offers the prize that the player has not claimed yet.
  void OnClickButton();

  /// Results of five rounds.
  static engine::Value Sample();

 protected:
  void BeforeScaleAnimation(const engine::Value& userData) override;
};

}  // namespace game
