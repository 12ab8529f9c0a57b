#include "framework/language/Language.h"

#include <algorithm>
#include <iterator>

namespace framework {
namespace {

struct Entry {
  Language language;
  std::string_view name;
  std::string_view locale;
};

// If several locales match, the first one counts.
constexpr Entry kLanguages[] = {
    {Language::Unspecified, "Unspecified", "?"},
    {Language::ChineseTraditional, "ChineseTraditional", "zh_TW"},
    {Language::ChineseTraditional, "ChineseTraditional", "zh_HK"},
    {Language::ChineseSimplified, "ChineseSimplified", "zh"},
    {Language::English, "English", "en"},
    {Language::French, "French", "fr"},
    {Language::German, "German", "de"},
    {Language::Indonesian, "Indonesian", "id"},
    {Language::Japanese, "Japanese", "ja"},
    {Language::Korean, "Korean", "ko"},
    {Language::PortugueseBrazil, "PortugueseBrazil", "pt_BR"},
    {Language::PortuguesePortugal, "PortuguesePortugal", "pt"},
    {Language::Russian, "Russian", "ru"},
    {Language::Spanish, "Spanish", "es"},
    {Language::Thai, "Thai", "th"},
    {Language::Turkish, "Turkish", "tr"},
    {Language::Vietnamese, "Vietnamese", "vi"},
};

template <class Test>
const Entry* Find(Test test) {
  const auto found = std::find_if(std::begin(kLanguages), std::end(kLanguages), test);
  return found == std::end(kLanguages) ? nullptr : found;
}

}  // namespace

std::string_view NameOf(Language language) {
  const Entry* found = Find([=](const Entry& one) { return one.language == language; });
  return found ? found->name : "Unspecified";
}

std::optional<Language> FindLanguage(std::string_view name) {
  const Entry* found = Find([=](const Entry& one) { return one.name == name; });
  return found ? std::optional(found->language) : std::nullopt;
}

Language LanguageOfLocale(std::string_view locale) {
  const Entry* found = Find([=](const Entry& one) { return locale.starts_with(one.locale); });
  return found ? found->language : Language::English;
}

}  // namespace framework
