#pragma once

#include "game/orders/bar/PnlLimitTimeOrderReward.h"
#include "game/ui/BaseDialog.h"

namespace game {

/// Shows an order's time bonus and the time left. Opened with the order's id; closes when the time is up.
class OrderTimeLimitRewardDialog : public BaseDialog {
  PARTS((Countdown, TxtCountdown), (engine::SceneObject, Rewards), (PnlLimitTimeOrderRewardItem, ItemTemplate))

 public:
  static engine::Value Sample();

 protected:
  void BeforeScaleAnimation(const engine::Value& userData) override;
};

}  // namespace game
