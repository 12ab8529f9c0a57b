#include "engine/store/Settings.h"

namespace engine {

std::string Settings::GetString(const std::string& name, const std::string& otherwise) const {
  const Stored* stored = table_.Find(name);
  const std::string* text = stored ? std::get_if<std::string>(stored) : nullptr;
  return text ? *text : otherwise;
}

std::string Settings::TextInCopy(const std::string& name) const {
  const std::optional<Stored> stored = table_.FindInCopy(name);
  const std::string* text = stored ? std::get_if<std::string>(&*stored) : nullptr;
  return text ? *text : "";
}

void Settings::Quarantine(const std::string& name, const std::string& text, const JsonReading& reading) {
  std::string aside = name + ".unreadable";
  for (int i = 2; Has(aside) && GetString(aside) != text; ++i) aside = name + ".unreadable-" + ToText(i);
  SetString(aside, text);
  LogProblems(reading, "setting " + name + ", kept as " + aside);
}

}  // namespace engine
