#include "game/launch/ProcedureLaunch.h"

#include <algorithm>

#include "engine/draw/text/Fonts.h"
#include "engine/store/Settings.h"
#include "framework/flow/BaseComponent.h"
#include "framework/language/LocalizationComponent.h"
#include "framework/resources/ResourceComponent.h"
#include "game/core/GameEntry.h"
#include "game/core/input/InputManager.h"
#include "game/core/services/SoundExtension.h"
#include "game/launch/ProcedurePreload.h"
#include "game/launch/patch/ProcedureCheckResources.h"

namespace game {
namespace {

using framework::Language;
using framework::ResourceLoadMode;
using framework::ResourceMode;

constexpr auto kLanguage = "Setting.Language";

constexpr struct {
  Language language;
  const char* letters;  ///< which forms of the East Asian letters it writes
  const char* variant;  ///< of the resources
} kLanguages[] = {
    {Language::English, "en", "en-us"}, {Language::Japanese, "ja", "zh-cn"},
    {Language::German, "de", "zh-cn"},  {Language::PortuguesePortugal, "pt", "zh-cn"},
    {Language::Spanish, "es", "zh-cn"}, {Language::Indonesian, "id", "zh-cn"},
    {Language::Russian, "ru", "zh-cn"}, {Language::Korean, "ko", "ko-kr"},
    {Language::French, "fr", "zh-cn"},  {Language::Vietnamese, "vi", "zh-cn"},
    {Language::Turkish, "tr", "zh-cn"}, {Language::ChineseTraditional, "zh-TW", "zh-tw"},
};

const auto& Known(Language language) {
  const auto* known = std::find_if(std::begin(kLanguages), std::end(kLanguages),
                                   [=](const auto& one) { return one.language == language; });
  return known == std::end(kLanguages) ? kLanguages[0] : *known;
}

void SetUpSounds() {
  const engine::Settings& settings = engine::Settings::Instance();
  const std::pair<const char*, bool> groups[] = {{"Music", settings.GetBool("Setting.MusicMuted")},
                                                 {"Sound", settings.GetBool("Setting.SoundMuted")},
                                                 {"UISound", true}};
  for (const auto& [group, muted] : groups) {
    SoundExtension::Mute(group, muted);
    SoundExtension::SetVolume(group, 1);
  }
}

/// The language of the player, of the device, or English: the first that the game has.
void ChooseLanguage() {
  framework::LocalizationComponent& localization = GameEntry::Localization();
  const framework::BaseComponent& base = GameEntry::Base();
  const bool forced =
      base.LoadMode() != ResourceLoadMode::AssetBundle && base.EditorLanguage() != Language::Unspecified;
  if (!forced) {
    engine::Settings& settings = engine::Settings::Instance();
    const auto stored = framework::LanguageNamed(settings.GetString(kLanguage));
    const Language language = Known(stored.value_or(localization.Language())).language;
    settings.SetString(kLanguage, std::string(framework::NameOf(language)));
    settings.Save();
    localization.SetLanguage(language);
  }
  engine::Fonts::Instance().SetLanguage(Known(localization.Language()).letters);
}

}  // namespace

void ProcedureLaunch::OnEnter(framework::StateMachine&) {
  ChooseLanguage();
  SetUpSounds();
  InputManager::Instance();
  FindResources();
}

void ProcedureLaunch::FindResources() {
  resourcesReady_ = GameEntry::Base().LoadMode() != ResourceLoadMode::AssetBundle;
  if (resourcesReady_) return;
  framework::ResourceComponent& resources = GameEntry::Resource();
  resources.SetCurrentVariant(Known(GameEntry::Localization().Language()).variant);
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
