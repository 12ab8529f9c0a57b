#pragma once

#include "game/ui/BaseDialog.h"

namespace game {

/// Asks whether the player wants to hear of the next story, and thanks him.
class NewStorySubscriptionDialog : public BaseDialog {
  PARTS((engine::SceneObject, RequestPanel), (engine::SceneObject, ThanksPanel))
  CLICKS(OnClickSubscribe, OnClickClose)

 public:
  void OnClickSubscribe();
  void OnClickClose();

 protected:
  void BeforeScaleAnimation(const engine::Value& userData) override;
};

}  // namespace game
