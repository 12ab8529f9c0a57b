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

/// How the game writes its dictionaries.
class ILocalizationHelper {
 public:
  virtual ~ILocalizationHelper() = default;
  /// Adds each text; false, or an exception, fails the load. What was added before stays.
  virtual bool ParseDictionary(const FileContent& content, const engine::Value& userData) = 0;
};

/// The language and the texts in it.
class LocalizationComponent : public FrameworkComponent {
 public:
  void OnCreated() override;

  framework::Language Language() const { return language_; }
  void SetLanguage(framework::Language language) { language_ = language; }
  /// That of the computer. It is also the language until another one is set.
  framework::Language SystemLanguage() const { return systemLanguage_; }
  void SetSystemLanguage(framework::Language language) { language_ = systemLanguage_ = language; }
  /// The language that the player has picked and that is about to be set.
  framework::Language LanguageTemp() const { return languageTemp_; }
  void SetLanguageTemp(framework::Language language) { languageTemp_ = language; }

  void SetHelper(std::unique_ptr<ILocalizationHelper> helper) { helper_ = std::move(helper); }
  /// Answers by an event.
  void Load(const std::string& dictionary, const std::string& asset, int priority, engine::Value userData = {});

  /// "<NoKey>" and the key for one that is not there. Throws for an empty key.
  std::string GetString(const std::string& key) const { return TextOf(key); }
  template <class... A>
  std::string GetString(const std::string& key, const A&... arguments) const {
    return engine::Format(TextOf(key), arguments...);
  }
  /// False for a key that is there already.
  bool AddRawString(const std::string& key, std::string text);
  /// Removed texts can be read until the next dictionary has loaded well.
  void RemoveAllRawStrings();

 private:
  using Texts = std::unordered_map<std::string, std::string>;
  void Read(const FileContent& content, const std::string& dictionary, const engine::Value& userData);
  /// None for a missing key.
  const std::string* Find(const std::string& key) const;
  std::string TextOf(const std::string& key) const;

  framework::Language language_{}, systemLanguage_{}, languageTemp_{};
  std::unique_ptr<ILocalizationHelper> helper_;
  Texts texts_, removed_;
};

}  // namespace framework
