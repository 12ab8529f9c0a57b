#pragma once

#include "game/events/state/ActivityBoardProxy.h"
#include "game/player/saving/ProxyManager.h"
#include "game/ui/BaseDialog.h"

namespace game {

/// What the player had not taken when the event ended. It is his as soon as this has closed, by whatever way.
class ActivityRewardDialog : public BaseDialog {
  PARTS((engine::SceneObject, ScrollContent), (engine::SceneObject, RewardItem))
  CLICKS(ClickClose, ClickGoButton)

 public:
  void OnClose(bool isShutdown, const engine::Value& userData) override;
  void ClickClose() { Close(); }
  void ClickGoButton() { Close(); }

 protected:
  virtual ActivityBoardProxy& Event() const = 0;
  void BeforeScaleAnimation(const engine::Value& userData) override;
};

class ActivitySkiRewardDialog : public ActivityRewardDialog {
  ActivityBoardProxy& Event() const override { return *ProxyManager::Get<ActivitySkiProxy>(); }
};
class ActivitySpringRewardDialog : public ActivityRewardDialog {
  ActivityBoardProxy& Event() const override { return *ProxyManager::Get<ActivitySpringProxy>(); }
};

}  // namespace game
