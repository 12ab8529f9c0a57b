#pragma once

#include "game/ui/BaseDialog.h"

namespace game {

/// Asks whether the player wants to be told when the next story is out.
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
