#pragma once

#include <optional>
#include <string_view>

namespace framework {

/// Languages are stored by name. Their numbers are part of the data that is sent.
enum class Language {
  Unspecified = 0,
  ChineseSimplified = 8,
  ChineseTraditional = 9,
  English = 14,
  French = 18,
  German = 20,
  Indonesian = 25,
  Japanese = 27,
  Korean = 28,
  PortugueseBrazil = 36,
  PortuguesePortugal = 37,
  Russian = 39,
  Spanish = 45,
  Thai = 47,
  Turkish = 48,
  Vietnamese = 50,
};

/// Returns "ChineseTraditional" and so on.
std::string_view NameOf(Language language);
/// Returns nothing for an unknown name.
std::optional<Language> FindLanguage(std::string_view name);
/// Returns the language of a locale such as "pt_BR.UTF-8", or English if the locale is not listed.
Language LanguageOfLocale(std::string_view locale);

}  // namespace framework
