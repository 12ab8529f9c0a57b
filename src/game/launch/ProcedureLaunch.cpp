#include "game/launch/ProcedureLaunch.h"

#include <utility>

#include "engine/draw/text/Fonts.h"
#include "framework/flow/BaseComponent.h"
#include "framework/language/LocalizationComponent.h"
#include "framework/resources/ResourceComponent.h"
#include "game/core/GameEntry.h"
#include "game/core/input/InputManager.h"
#include "game/data/SoundExtension.h"
#include "game/launch/Languages.h"
#include "game/launch/ProcedurePreload.h"
#include "game/launch/patch/ProcedureCheckResources.h"
#include "game/scenes/curtain/LaunchUI.h"

namespace game {
namespace {

using framework::ResourceLoadMode;
using framework::ResourceMode;

void SetUpSounds() {
  const std::pair<const char*, bool> groups[] = {{"Music", SoundExtension::IsSwitchedOff("Music")},
                                                 {"Sound", SoundExtension::IsSwitchedOff("Sound")},
                                                 {"UISound", true}};
  for (const auto& [group, muted] : groups) {
    SoundExtension::Mute(group, muted);
    SoundExtension::SetVolume(group, 1);
  }
}

// Developers can force a language.
void ChooseLanguage() {
  const framework::BaseComponent& base = GameEntry::Base();
  const bool forced =
      base.LoadMode() != ResourceLoadMode::AssetBundle && base.EditorLanguage() != framework::Language::Unspecified;
  if (!forced) return Languages::UsePreferred();
  engine::Fonts::Instance().SetLanguage(Languages::Current().letters);
}

}  // namespace

void ProcedureLaunch::OnEnter(framework::StateMachine&) {
  LaunchUI::Instance().ShowLanuchBg();
  ChooseLanguage();
  SetUpSounds();
  InputManager::Instance();
  FindResources();
}

void ProcedureLaunch::FindResources() {
  resourcesReady_ = GameEntry::Base().LoadMode() != ResourceLoadMode::AssetBundle;
  if (resourcesReady_) return;
  framework::ResourceComponent& resources = GameEntry::Resource();
  resources.SetCurrentVariant(Languages::Current().variant);
  if (resources.ResourceMode() == ResourceMode::Package) {
    resources.InitResources("", {}, [this](bool) { resourcesReady_ = true; });
  } else {
    checksResources_ = resources.ResourceMode() != ResourceMode::Unspecified;
  }
}

void ProcedureLaunch::OnUpdate(framework::StateMachine& machine, float, float) {
  if (resourcesReady_) {
    machine.ChangeState<ProcedurePreload>();
  } else if (checksResources_) {
    machine.ChangeState<ProcedureCheckResources>();
  }
}

}  // namespace game
