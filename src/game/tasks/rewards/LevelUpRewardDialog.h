#pragma once

#include "engine/ui/graphics/Image.h"
#include "engine/ui/graphics/Label.h"
#include "game/player/rewards/RewardDialogItemData.h"
#include "game/ui/BaseDialog.h"

namespace game {

class LevelRewardItem : public engine::Component {
  PARTS((engine::Image, icon), (engine::Label, sum))

 public:
  void Fresh(const RewardDialogItemData& reward);
};

/// What the merge level that was just reached gives.
class LevelUpRewardDialog : public BaseDialog {
  PARTS((engine::SceneObject, Medal), (engine::Label, Title), (engine::SceneObject, Glow),
        (engine::SceneObject, SuccessEffect), (engine::SceneObject, RewardContent), (LevelRewardItem, RewardItem),
        (engine::SceneObject, ClaimBtn))
  CLICKS(OnClickClaim, OnClickClose)

 public:
  /// Opens if such a reward waits, but never during a chapter's feast. False when there is nothing to show.
  static bool ShowWaiting();

  void OnInit(const engine::Value& userData) override;

  void OnClickClaim();
  void OnClickClose() { Close(); }

 protected:
  void BeforeScaleAnimation(const engine::Value& userData) override;

 private:
  RewardList rewards_;
};

}  // namespace game
