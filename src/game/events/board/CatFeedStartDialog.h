#pragma once

#include "engine/ui/graphics/Label.h"
#include "game/events/state/EventMessage.h"
#include "game/player/rewards/Reward.h"
#include "game/ui/BaseDialog.h"
#include "game/ui/widgets/Countdown.h"

namespace game {

/// Welcomes the player to the cat event. The same dialog says when all cats are fed, and hands out the unclaimed
/// rewards when the event is over.
class CatFeedStartDialog : public BaseDialog {
  PARTS((engine::SceneObject, Panel), (engine::SceneObject, catPicHungry), (engine::SceneObject, catPicNormal),
        (engine::SceneObject, Bowl), (engine::SceneObject, WordsView), (Countdown, CountDownText),
        (engine::Label, tipText), (engine::Label, bottomDescText), (engine::SceneObject, LeftView),
        (engine::SceneObject, Rewards), (engine::SceneObject, RewardItem), (engine::Label, buttonGoText))
  CLICKS(OnGoButtonClick)

 public:
  void OnInit(const engine::Value& userData) override;
  void OnGoButtonClick();
  void OnClose(bool isShutdown, const engine::Value& userData) override;

 protected:
  void BeforeScaleAnimation(const engine::Value& userData) override;

 private:
  void ShowLeft(const RewardList& rewards);
  void ClaimLeftRewards();

  EventMessage message_ = EventMessage::FirstAct;
};

}  // namespace game
