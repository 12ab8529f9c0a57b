#pragma once

#include "engine/ui/graphics/Label.h"
#include "game/events/state/ActivityBoardProxy.h"
#include "game/player/saving/ProxyManager.h"
#include "game/ui/BaseDialog.h"
#include "game/ui/widgets/Countdown.h"

namespace game {

/// The first page of Snow Day and First Spring Day. It announces the event, welcomes the player, congratulates them on
/// the last level and says goodbye. After the goodbye comes what the player has left.
class ActivityStartDialog : public BaseDialog {
  PARTS((Countdown, CountDownText), (engine::SceneObject, StartView), (engine::Label, PreDescText),
        (engine::Label, ButtonGoText), (engine::SceneObject, Rewards), (engine::SceneObject, RewardItem),
        (engine::SceneObject, EndView), (engine::Label, FinishText), (engine::Label, ButtonOkText))
  CLICKS(ClickClose, OnGoButtonClick)

 public:
  void ClickClose() { Close(); }
  void OnGoButtonClick();
  void OnClose(bool isShutdown, const engine::Value& userData) override;

  static engine::Value Sample() { return EventMessage::FirstAct; }

 protected:
  virtual ActivityBoardProxy& Event() const = 0;
  void BeforeScaleAnimation(const engine::Value& userData) override;

 private:
  EventMessage Message() const;
};

class ActivitySkiStartDialog : public ActivityStartDialog {
  ActivityBoardProxy& Event() const override { return *ProxyManager::Get<ActivitySkiProxy>(); }
};
class ActivitySpringStartDialog : public ActivityStartDialog {
  ActivityBoardProxy& Event() const override { return *ProxyManager::Get<ActivitySpringProxy>(); }
};

}  // namespace game
