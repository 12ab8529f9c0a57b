#pragma once

#include "game/events/state/ActivityBoardProxy.h"
#include "game/player/saving/ProxyManager.h"
#include "game/ui/BaseDialog.h"

namespace game {

/// Lists the rewards that the player had not claimed when a run of the event ended. Both of its buttons claim them. If
/// the game closes the dialog, they are offered again later.
class ActivityRewardDialog : public BaseDialog {
  PARTS((engine::SceneObject, Panel), (engine::SceneObject, ScrollContent), (engine::SceneObject, RewardItem))
  CLICKS(ClickClose, ClickGoButton)

 public:
  void ClickClose() { ClickGoButton(); }
  void ClickGoButton();

 protected:
  virtual ActivityBoardProxy& Event() const = 0;
  void BeforeScaleAnimation(const engine::Value& userData) override;
  /// Leaves some unclaimed rewards in `event`.
  static engine::Value SampleOf(ActivityBoardProxy& event);
};

class ActivitySkiRewardDialog : public ActivityRewardDialog {
 public:
  static engine::Value Sample() { return SampleOf(*ProxyManager::Get<ActivitySkiProxy>()); }

 private:
  ActivityBoardProxy& Event() const override { return *ProxyManager::Get<ActivitySkiProxy>(); }
};
class ActivitySpringRewardDialog : public ActivityRewardDialog {
 public:
  static engine::Value Sample() { return SampleOf(*ProxyManager::Get<ActivitySpringProxy>()); }

 private:
  ActivityBoardProxy& Event() const override { return *ProxyManager::Get<ActivitySpringProxy>(); }
};

}  // namespace game
