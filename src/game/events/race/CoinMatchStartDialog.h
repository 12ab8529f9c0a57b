#pragma once

#include "game/events/race/CoinMatchRewardItem.h"
#include "game/events/race/RacePages.h"
#include "game/ui/BaseDialog.h"
#include "game/ui/widgets/Countdown.h"

namespace game {

/// Invites the player to the coin race, and later to each further round.
class CoinMatchStartDialog : public BaseDialog {
  PARTS((Countdown, CountDownText), (engine::SceneObject, StartPanel), (engine::SceneObject, NextRoundPanel),
        (engine::SceneObject, Rewards), (CoinMatchRewardItem, RewardsItem))
  CLICKS(OnClickButton, OnClickNewRoundButton)

 public:
  /// Joins the race, and leads to the track when this dialog has closed.
  void OnClickButton();
  void OnClickNewRoundButton();

  static engine::Value Sample() { return RaceStart::First; }

 protected:
  void BeforeScaleAnimation(const engine::Value& userData) override;
};

}  // namespace game
