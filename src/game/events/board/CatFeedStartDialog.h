#pragma once

#include "engine/ui/graphics/Label.h"
#include "game/events/state/EventMessage.h"
#include "game/ui/BaseDialog.h"
#include "game/ui/widgets/Countdown.h"

namespace game {

/// Welcomes the player to the cat event, and says when all cats are fed or the event is over. Whoever taps the goodbye
/// gets what they have left. If the game closes it, it comes again later.
class CatFeedStartDialog : public BaseDialog {
  PARTS((engine::SceneObject, CatPicHungry), (engine::SceneObject, CatPicNormal), (engine::SceneObject, Bowl),
        (Countdown, CountDownText), (engine::SceneObject, TipText), (engine::SceneObject, CloseText),
        (engine::SceneObject, FinishText), (engine::Label, BottomDescText), (engine::Label, ButtonGoText))
  CLICKS(ClickClose, OnGoButtonClick)

 public:
  void ClickClose();
  void OnGoButtonClick();

 protected:
  void BeforeScaleAnimation(const engine::Value& userData) override;

 private:
  EventMessage message_ = EventMessage::FirstAct;
};

}  // namespace game
