#pragma once

#include "game/events/state/ActivityBoardProxy.h"
#include "game/player/saving/ProxyManager.h"
#include "game/ui/BaseDialog.h"

namespace game {

/// What the player had not taken when the event ended. Every way out of it gives it to him.
class ActivityRewardDialog : public BaseDialog {
  PARTS((engine::SceneObject, ScrollContent), (engine::SceneObject, RewardItem))
  CLICKS(ClickClose, ClickGoButton)

 public:
  void ClickClose() { Take(); }
  void ClickGoButton() { Take(); }

 protected:
  virtual ActivityBoardProxy& Event() const = 0;
  void BeforeScaleAnimation(const engine::Value& userData) override;

 private:
  void Take();
};

class ActivitySkiRewardDialog : public ActivityRewardDialog {
  ActivityBoardProxy& Event() const override { return *ProxyManager::Get<ActivitySkiProxy>(); }
};
class ActivitySpringRewardDialog : public ActivityRewardDialog {
  ActivityBoardProxy& Event() const override { return *ProxyManager::Get<ActivitySpringProxy>(); }
};

}  // namespace game
