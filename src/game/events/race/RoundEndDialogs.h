#pragma once

#include "engine/ui/graphics/Image.h"
#include "engine/ui/graphics/Label.h"
#include "game/ui/BaseDialog.h"

/// How a round of the coin race went, and what it pays.
namespace game {

/// The prize is the player's with the one button that leads on.
class RoundPrizeDialog : public BaseDialog {
  CLICKS(OnClickButton)

 public:
  void OnClickButton();

 protected:
  /// There may be another round.
  virtual bool LeadsOn() const { return true; }
};

/// Among the first three.
class CoinMatchCongratulationsDialog : public RoundPrizeDialog {
  PARTS((engine::Image, RewardBox), (engine::Label, rankText))

 protected:
  void BeforeScaleAnimation(const engine::Value& userData) override;
};

class CoinMatchUnfortunatelyDialog : public RoundPrizeDialog {
  PARTS((engine::Label, Title))

 protected:
  void BeforeScaleAnimation(const engine::Value& userData) override;
};

/// The time of the race is over, and the prize of its last round still lies there.
class CoinMatchRewardsDialog : public RoundPrizeDialog {
  PARTS((engine::SceneObject, Rewards), (engine::SceneObject, RewardsItem))

 protected:
  void BeforeScaleAnimation(const engine::Value& userData) override;
  bool LeadsOn() const override { return false; }
};

}  // namespace game
