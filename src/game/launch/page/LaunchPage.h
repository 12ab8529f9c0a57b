#pragma once

#include <string>

#include "engine/ui/controls/Button.h"
#include "game/launch/dialogs/NetworkErrorUI.h"
#include "game/launch/page/ConsentText.h"
#include "game/ui/UGuiForm.h"
#include "game/ui/widgets/LoginButtons.h"

namespace game {

class ProcedurePreload;

/// The first page, with a bar that fills while the game loads. New players then accept the rules with PLAY. Everybody
/// else enters automatically.
class LaunchPage : public UGuiForm {
  PARTS((engine::SceneObject, Picture), (engine::SceneObject, Loading), (engine::SceneObject, ProcessTrack),
        (engine::SceneObject, Process), (engine::SceneObject, ProcessHead), (engine::Label, LoadingText),
        (ConsentText, Consent), (engine::Label, PlayText), (engine::Button, PlayButton), (engine::Button, FeedBack),
        (engine::Label, Trouble), (LoginButtons, NoLoginPart), (NetworkErrorUI, NetworkError))

 public:
  /// The asset's name. A constant, because the page opens before the table of forms is loaded.
  static constexpr auto kAsset = "UILaunchPage#10999";
  /// Opens the page and returns its serial id. `userData` is a procedure, which starts the game, or a text that says
  /// why the game can't start.
  static int Open(const std::string& group, engine::Value userData);

  void OnInit(const engine::Value& userData) override;
  void OnOpen(const engine::Value& userData) override;
  void OnUpdate(float seconds, float realSeconds) override;

 private:
  void Begin();
  void OnLaunchProgress(engine::Args& args);
  void ShowProgress(float progress);
  float FillSeconds() const;
  void EnterGame();
  void OnBarFull();
  void WelcomeNewPlayer();
  void AskForConsent();
  void OnPlayButton();
  void OnFeedbackClick();

  ProcedurePreload* preload_ = nullptr;
  float progress_ = 0, limit_ = 0;
  bool loading_ = false, hasEntered_ = false;
};

}  // namespace game
