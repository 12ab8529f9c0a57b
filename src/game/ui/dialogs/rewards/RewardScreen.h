#pragma once

#include <functional>

#include "game/ui/BaseDialog.h"
#include "game/ui/dialogs/rewards/RewardDialogItem.h"

namespace game {

/// Base class of screens with a lantern above one or two rows of rewards, and one button to go on.
class RewardScreen : public BaseDialog {
  PARTS((engine::SceneObject, glow_), (engine::Label, title_), (engine::Label, subtitle_),
        (engine::SceneObject, rewards_), (RewardDialogItem, item_), (engine::SceneObject, foot_),
        (engine::Optional<engine::SceneObject>, rewardBtn_))
  CLICKS(OnRewardBtnClick)

 public:
  void OnInit(const engine::Value& userData) override;
  virtual void OnRewardBtnClick() = 0;

 protected:
  engine::Label& Title() const { return *title_; }
  engine::Label& Subtitle() const { return *subtitle_; }
  RewardDialogItem& Item(int index) const { return *rewards_->Child(index).Get<RewardDialogItem>(); }
  void ShowItems(int count, const std::function<void(int, RewardDialogItem&)>& fill);

 private:
  engine::Vec2 footPlace_;
};

}  // namespace game
