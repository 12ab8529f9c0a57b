#pragma once

#include "engine/app/App.h"
#include "game/scenes/Site.h"
#include "game/ui/UGuiForm.h"
#include "game/ui/UIExtension.h"

namespace game {

/// A simpler page of settings: the legal pages, and a way out of the game.
class SettingsUI : public UGuiForm {
  CLICKS(CloseSelf, ShowPolicy, ShowLicence, QuitApp)

 public:
  static void Show() { UIExtension::OpenUIForm<SettingsUI>(); }

  void CloseSelf() { Close(); }
  void ShowPolicy() { Site::Open("/policy/index.html"); }
  void ShowLicence() { Site::Open("/policy/userLicense.html"); }
  void QuitApp() { engine::App::Instance().Quit(); }
};

}  // namespace game
