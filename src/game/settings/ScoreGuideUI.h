#pragma once

#include <functional>

#include "engine/ui/controls/Button.h"
#include "engine/ui/graphics/Label.h"
#include "game/settings/RatingStar.h"
#include "game/ui/BaseDialog.h"

namespace game {

/// Asks the player to rate the game. Five stars lead to the store's reviews, fewer to a thank-you that closes itself.
class ScoreGuideUI : public BaseDialog {
  PARTS((engine::SceneObject, Panle), (engine::Label, TipText), (engine::Label, UsText),
        (engine::Several<RatingStar>, Stars), (engine::Button, SubmitButton), (engine::SceneObject, Toast))
  CLICKS(OnCloseButton, OnLightStar, OnLaterButton, OnSubmitButton)

 public:
  /// Asks for a rating if the remote configuration wants it, and the player hasn't answered yet or has put it off long
  /// enough ago. Otherwise calls `closeAction` at once. Without a remote configuration it does nothing.
  static void Show(std::function<void()> closeAction);
  /// Returns how often the player has answered, and how often they have put it off.
  static int GetAllShowCount();
  static int LaterCnt();

  void OnLightStar(int count);
  void OnLaterButton();
  void OnSubmitButton();
  void OnCloseButton();

  void OnClose(bool isShutdown, const engine::Value& userData) override;

 protected:
  void BeforeScaleAnimation(const engine::Value& userData) override;

 private:
  struct Data {
    std::function<void()> ActionOnClose;
  };
  /// Not called when the player puts the rating off or goes to the store's reviews.
  void RunActionOnClose() const;
  void EnableSubmit(bool enable);
  void Thank();

  int starCount_ = 0;
};

}  // namespace game
