#pragma once

#include <memory>
#include <string>
#include <unordered_map>

#include "engine/base/text/Format.h"
#include "engine/base/values/Value.h"
#include "framework/FrameworkComponent.h"
#include "framework/data/FileRequest.h"

namespace framework {

enum class Language;

/// Reads dictionaries in the game's own format.
class ILocalizationHelper {
 public:
  virtual ~ILocalizationHelper() = default;
  /// Adds each text. Loading fails if it returns false or throws; texts already added stay.
  virtual bool ParseDictionary(const FileContent& content, const engine::Value& userData) = 0;
};

/// The current language and its texts.
class LocalizationComponent : public FrameworkComponent {
 public:
  void OnCreated() override;

  framework::Language Language() const { return language_; }
  void SetLanguage(framework::Language language) { language_ = language; }
  /// The computer's language. Setting it also sets the current language.
  framework::Language SystemLanguage() const { return systemLanguage_; }
  void SetSystemLanguage(framework::Language language) { language_ = systemLanguage_ = language; }
  /// The language that the player has chosen but that is not set yet.
  framework::Language LanguageTemp() const { return languageTemp_; }
  void SetLanguageTemp(framework::Language language) { languageTemp_ = language; }

  void SetHelper(std::unique_ptr<ILocalizationHelper> helper) { helper_ = std::move(helper); }
  /// Reports the result with the event DictionaryLoaded or DictionaryFailed.
  void Load(const std::string& dictionary, const std::string& asset, int priority, engine::Value userData = {});

  bool Has(const std::string& key) const { return Find(key); }
  /// Returns "<NoKey>" and the key if there is no such text. Throws for an empty key.
  std::string GetString(const std::string& key) const { return TextOf(key); }
  template <class... A>
  std::string GetString(const std::string& key, const A&... arguments) const {
    return engine::Format(TextOf(key), arguments...);
  }
  /// Returns false if there is already a text for that key.
  bool AddRawString(const std::string& key, std::string text);
  /// Removed texts can still be read until the next dictionary has loaded successfully.
  void RemoveAllRawStrings();

 private:
  using Texts = std::unordered_map<std::string, std::string>;
  void Read(const FileContent& content, const std::string& dictionary, const engine::Value& userData);
  /// Returns nullptr for a missing key.
  const std::string* Find(const std::string& key) const;
  std::string TextOf(const std::string& key) const;

  framework::Language language_{}, systemLanguage_{}, languageTemp_{};
  std::unique_ptr<ILocalizationHelper> helper_;
  Texts texts_, removed_;
};

}  // namespace framework
