#pragma once

#include <string>

#include "engine/ui/controls/Button.h"
#include "game/launch/page/ConsentText.h"
#include "game/ui/UGuiForm.h"

namespace game {

class ProcedurePreload;

/// The first page: a bar that fills while the game loads. A new player then agrees to the rules with PLAY; all others
/// are let in by themselves.
class LaunchPage : public UGuiForm {
  PARTS((engine::SceneObject, Loading), (engine::SceneObject, ProcessTrack), (engine::SceneObject, Process),
        (engine::SceneObject, ProcessHead), (ConsentText, Consent), (engine::Button, PlayButton),
        (engine::Button, feedBack), (engine::Label, Trouble))

 public:
  /// Its asset; it is opened before the table of forms is there.
  static constexpr auto kAsset = "UILaunchPage#10999";
  /// With a procedure as its data it starts the game; with a text it tells why there is none; without either it waits.
  /// Answers the serial id.
  static int Open(const std::string& group, engine::Value userData = {});
  /// Starts the game, for a page that was opened before there was anything to load.
  void Begin();
  /// Its bar gives way to another one.
  void ShowLoading(bool shown) { Loading->SetActive(shown); }
  /// Stays until the home page has been drawn behind it, then fades away.
  void GiveWay();

  void OnInit(const engine::Value& userData) override;
  void OnOpen(const engine::Value& userData) override;
  void OnUpdate(float seconds, float realSeconds) override;

 private:
  engine::Routine FadeBeforeHome();
  void HearProgress(engine::Args& args);
  void ShowProgress(float progress);
  float FillSeconds() const;
  void LetIn();
  void BarIsFull();
  void WelcomeNewPlayer();
  void AskForConsent();
  void OnPlayButton();
  void OnFeedbackClick();

  ProcedurePreload* preload_ = nullptr;
  float progress_ = 0, limit_ = 0;
  bool loading_ = false, letIn_ = false;
};

}  // namespace game
