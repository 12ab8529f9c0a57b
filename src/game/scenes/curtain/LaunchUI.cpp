/*
 * Puts one background picture on the main canvas and destroys it on request; showing it again
 * while it is there changes nothing.
 */
#include "game/scenes/curtain/LaunchUI.h"

#include "engine/ui/Canvas.h"
#include "engine/ui/layout/Layouts.h"
#include "framework/forms/UIComponent.h"
#include "game/core/GameEntry.h"

namespace game {

void LaunchUI::ShowLanuchBg() {
  if (launchBackground_) return;
  launchBackground_ = GameEntry::UI().MainCanvas().Object().Adopt(engine::Layouts::Instance().Make("LaunchCanvas"));
  launchBackground_->SetFirstSibling();  // below all forms
}

void LaunchUI::HideLanuchBg() {
  if (launchBackground_) launchBackground_->Destroy();
}

}  // namespace game
