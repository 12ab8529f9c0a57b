#pragma once

#include "engine/base/run/DateTime.h"
#include "engine/ui/controls/Toggle.h"
#include "engine/ui/graphics/Label.h"
#include "game/settings/SettingLanguageDialog.h"
#include "game/ui/BaseDialog.h"
#include "game/ui/widgets/LoginButtons.h"

namespace game {

/// Settings for sound, music, vibration and language, and ways to contact us. The player's account is hidden, but
/// analytics counts each visit of a guest as an offer to log in.
class SettingDialog : public PauseGameBaseDialog {
  PARTS((engine::Label, Title), (engine::SceneObject, SettingPanel), (SettingLanguageDialog, LanuagePanel),
        (engine::Toggle, SoundToggle), (engine::Toggle, MusicToggle), (engine::Toggle, VibrationToggle),
        (engine::Label, LanguageNow), (engine::Label, VersionText), (LoginButtons, LoginPart),
        (engine::Label, UserIdText))
  CLICKS(OpenLanguages, CloseLanguages, ShowPolicy, ShowLicence, WriteToUs, TapVersion, LogOut)

 public:
  void OnInit(const engine::Value& userData) override;

  void OpenLanguages();
  void CloseLanguages() { ShowLanguages(false); }
  void ShowPolicy();
  void ShowLicence();
  void WriteToUs();
  /// Shows testers the player's details after five quick taps.
  void TapVersion();
  void LogOut();

 protected:
  void BeforeScaleAnimation(const engine::Value& userData) override;

 private:
  void ShowLanguages(bool show);
  void OnAccountReplaced(engine::Args&) { ShowAccount(); }
  void ShowAccount();

  int quickTaps_ = 0;
  engine::DateTime lastTap_;
};

}  // namespace game
