#include "game/settings/LanguageSwitch.h"

#include <memory>
#include <string>

#include "framework/forms/UIComponent.h"
#include "framework/language/LocalizationComponent.h"
#include "game/analytics/events/HomeEvents.h"
#include "game/core/LocalText.h"
#include "game/core/net/ServerLocalizationHelper.h"
#include "game/core/services/EventManager.h"
#include "game/launch/files/DataFiles.h"
#include "game/scenes/ProcedureBase.h"
#include "game/scenes/curtain/Curtain.h"
#include "game/scenes/curtain/SceneTransition.h"
#include "game/ui/UIExtension.h"
#include "game/ui/UIFormType.h"
#include "game/ui/UIManager.h"

namespace game {

LanguageSwitch::LanguageSwitch() {
  events_.Subscribe(framework::EventKind::DictionaryLoaded, engine::On<&LanguageSwitch::OnDictionaryLoaded>(this));
  events_.Subscribe(framework::EventKind::DictionaryFailed, engine::On<&LanguageSwitch::OnDictionaryFailed>(this));
}

void LanguageSwitch::SwitchLanguage(const GameLanguage& language) {
  constexpr float kSecond = 1;
  if (SceneTransition::Instance().IsLoading()) return;
  SceneTransition::Instance().PerformTransition("", kSecond, [=](const std::string&) {
    GameEntry::Localization().RemoveAllRawStrings();
    DataFiles::LoadDictionary(DataFiles::DictionaryOf(language.language), std::make_shared<GameLanguage>(language));
  });
}

void LanguageSwitch::OnDictionaryLoaded(const framework::Event& event) {
  const auto language = event.userData.Object<GameLanguage>();
  if (!language) return;
  const std::string before(framework::NameOf(GameEntry::Localization().Language()));
  Languages::Use(*language);
  TLog::LanguageRecord("setting");
  TLog::LanguageSetting("click", before);
  ServerLocalizationHelper::RequestLocalization();
  EventManager::Instance().NotifyEvent(EventId::LanguageChanged);
  Curtain::Lower(UIFormType::MergeTransitionUI, {});  // it repeats its text in the new language
  GameEntry::UI().RebuildAllExcept(UIExtension::GetUIForm(UIFormType::MergeTransitionUI));
  ProcedureBase::SwitchScene(SceneKey::DressUp);
}

void LanguageSwitch::OnDictionaryFailed(const framework::Event& event) {
  if (!event.userData.Object<GameLanguage>()) return;
  UIManager::Toast(LocalText("310006"));
  Failed();
}

}  // namespace game
