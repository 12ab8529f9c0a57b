#pragma once

#include "engine/ui/graphics/Label.h"
#include "game/events/state/ActivityBoardProxy.h"
#include "game/player/saving/ProxyManager.h"
#include "game/ui/BaseDialog.h"

namespace game {

/// The goodbye of an event. It offers the rewards that the player had not claimed when the run ended, and grants them
/// however it is closed.
class ActivityRewardDialog : public BaseDialog {
  PARTS((engine::SceneObject, Panel), (engine::Label, farewellText), (engine::SceneObject, ScrollContent),
        (engine::SceneObject, RewardItem))
  CLICKS(ClickClose, ClickGoButton)

 public:
  void OnClose(bool isShutdown, const engine::Value& userData) override;
  void ClickClose() { Close(); }
  void ClickGoButton();

 protected:
  virtual ActivityBoardProxy& Event() const = 0;
  void BeforeScaleAnimation(const engine::Value& userData) override;
  /// Leaves some unclaimed rewards in `event`.
  static engine::Value SampleOf(ActivityBoardProxy& event);

 private:
  void Take();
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
