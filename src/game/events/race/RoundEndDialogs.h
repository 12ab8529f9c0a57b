#pragma once

#include "engine/ui/graphics/Image.h"
#include "engine/ui/graphics/Label.h"
#include "game/events/race/CoinMatchRewardItem.h"
#include "game/ui/BaseDialog.h"

/// Dialogs that show the result of a round of the coin race and hand out its prize.
namespace game {

/// Base of these dialogs. Its only button claims the prize.
class RoundPrizeDialog : public BaseDialog {
  CLICKS(OnClickButton)

 public:
  void OnClickButton();

 protected:
  /// Whether the race goes on after the prize.
  virtual bool ContinuesRace() const { return true; }
};

/// Shown when the player comes in among the first three.
class CoinMatchCongratulationsDialog : public RoundPrizeDialog {
  PARTS((engine::Image, RewardBox), (engine::Label, RankText))

 protected:
  void BeforeScaleAnimation(const engine::Value& userData) override;
};

/// Shown when three rivals were faster.
class CoinMatchUnfortunatelyDialog : public RoundPrizeDialog {};

/// Offers the unclaimed prize of the last round when the race's time is up.
class CoinMatchRewardsDialog : public RoundPrizeDialog {
  PARTS((engine::SceneObject, Rewards), (CoinMatchRewardItem, RewardsItem))

 protected:
  void BeforeScaleAnimation(const engine::Value& userData) override;
  bool ContinuesRace() const override { return false; }
};

}  // namespace game
