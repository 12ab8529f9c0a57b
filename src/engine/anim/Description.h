#pragma once

#include <string>
#include <string_view>
#include <utility>
#include <vector>

#include "engine/base/text/Text.h"

namespace engine {

/// What to show and how, written like "mila?face=smile&skins=a,b".
class Description {
 public:
  explicit Description(std::string_view text) {
    const size_t question = text.find('?');
    name_ = text.substr(0, question);
    if (question == text.npos) return;
    for (const std::string& word : Split(text.substr(question + 1), '&')) {
      const size_t equals = word.find('=');
      if (equals != word.npos) values_.emplace_back(word.substr(0, equals), word.substr(equals + 1));
    }
  }

  const std::string& Name() const { return name_; }
  /// Returns "" if the key is missing.
  std::string Value(std::string_view key) const {
    for (const auto& [name, value] : values_) {
      if (name == key) return value;
    }
    return "";
  }
  std::vector<std::string> List(std::string_view key) const {
    const std::string value = Value(key);
    return value.empty() ? std::vector<std::string>() : Split(value, ',');
  }

 private:
  std::string name_;
  std::vector<std::pair<std::string, std::string>> values_;
};

/// Adds skins to the description of a person.
inline std::string WithSkins(std::string description, const std::vector<std::string>& skins) {
  for (size_t i = 0; i < skins.size(); ++i) description += (i == 0 ? "&skins=" : ",") + skins[i];
  return description;
}

}  // namespace engine
