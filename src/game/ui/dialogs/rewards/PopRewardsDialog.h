#pragma once

#include "game/ui/dialogs/rewards/RewardScreen.h"

namespace game {

/// Shows rewards that were granted elsewhere; see UIManager::PopRewards.
class PopRewardsDialog : public RewardScreen {
 public:
  static engine::Value Sample();

  void OnClose(bool isShutdown, const engine::Value& userData) override;
  void OnRewardBtnClick() override { Close(); }

 protected:
  void BeforeScaleAnimation(const engine::Value& userData) override;
};

}  // namespace game
