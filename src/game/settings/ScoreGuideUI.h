#pragma once

#include "engine/ui/controls/Button.h"
#include "engine/ui/graphics/Label.h"
#include "game/settings/RatingStar.h"
#include "game/ui/BaseDialog.h"

namespace game {

/// Asks the player to rate the game. Five stars lead to the store's reviews, fewer to a thank-you that closes itself.
class ScoreGuideUI : public BaseDialog {
  PARTS((engine::SceneObject, Panle), (engine::Label, tipText), (engine::Label, usText),
        (engine::Several<RatingStar>, stars), (engine::Button, submitButton), (engine::SceneObject, toast))
  CLICKS(OnLightStar, OnLaterButton, OnSubmitButton)

 public:
  void OnLightStar(int count);
  void OnLaterButton();
  void OnSubmitButton();

  void OnClose(bool isShutdown, const engine::Value& userData) override;

 protected:
  void BeforeScaleAnimation(const engine::Value& userData) override;

 private:
  void EnableSubmit(bool enable);
  void Thank();

  int starCount_ = 0;
};

}  // namespace game
