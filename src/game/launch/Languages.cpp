#include "game/launch/Languages.h"

#include <algorithm>
#include <string>

#include "engine/draw/text/Fonts.h"
#include "engine/store/Settings.h"
#include "framework/language/LocalizationComponent.h"
#include "game/core/GameEntry.h"

namespace game {
namespace {

using framework::Language;

constexpr auto kChosen = "Setting.Language";

// A new language also needs its name in framework/language/Language.cpp and a file in content/texts. Texts missing
// there appear in English.
constexpr GameLanguage kLanguages[] = {
    {Language::English, "10257", "en", "en-us"},    {Language::German, "10258", "de", "zh-cn"},
    {Language::French, "10264", "fr", "zh-cn"},     {Language::Russian, "10266", "ru", "zh-cn"},
    {Language::Japanese, "10259", "ja", "zh-cn"},   {Language::Korean, "10260", "ko", "ko-kr"},
    {Language::Spanish, "10265", "es", "zh-cn"},    {Language::PortuguesePortugal, "10267", "pt", "zh-cn"},
    {Language::Indonesian, "10263", "id", "zh-cn"}, {Language::Vietnamese, "10261", "vi", "zh-cn"},
    {Language::Turkish, "66012", "tr", "zh-cn"},    {Language::ChineseTraditional, "66034", "zh-TW", "zh-tw"},
};

}  // namespace

std::span<const GameLanguage> Languages::All() {
  return kLanguages;
}

const GameLanguage& Languages::Of(Language language) {
  const auto* known = std::find_if(std::begin(kLanguages), std::end(kLanguages),
                                   [=](const GameLanguage& one) { return one.language == language; });
  return known == std::end(kLanguages) ? kLanguages[0] : *known;
}

const GameLanguage& Languages::Current() {
  return Of(GameEntry::Localization().Language());
}

void Languages::Use(const GameLanguage& language) {
  engine::Settings& settings = engine::Settings::Instance();
  settings.SetString(kChosen, std::string(framework::NameOf(language.language)));
  settings.Save();
  GameEntry::Localization().SetLanguage(language.language);
  engine::Fonts::Instance().SetLanguage(language.letters);
}

void Languages::UsePreferred() {
  const auto chosen = framework::FindLanguage(engine::Settings::Instance().GetString(kChosen));
  Use(Of(chosen.value_or(GameEntry::Localization().Language())));
}

}  // namespace game
