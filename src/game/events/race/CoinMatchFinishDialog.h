#pragma once

#include "game/events/race/RacePages.h"
#include "game/ui/BaseDialog.h"

namespace game {

/// The last round is run, or the time of the race is up: what each round has brought.
class CoinMatchFinishDialog : public BaseDialog {
  PARTS((engine::SceneObject, WellDonePanel), (engine::SceneObject, RaceEndedPanel), (engine::SceneObject, Rounds),
        (engine::SceneObject, RewardMark), (engine::SceneObject, NoRounds))
  CLICKS(OnClickButton)

 public:
  /// First to what the player has not taken yet.
  void OnClickButton();

  /// Of five rounds.
  static engine::Value Sample();

 protected:
  void BeforeScaleAnimation(const engine::Value& userData) override;
};

}  // namespace game
