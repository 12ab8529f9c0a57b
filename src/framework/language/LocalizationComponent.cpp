#include "framework/language/LocalizationComponent.h"

#include <utility>

#include "engine/ui/layout/KeyedText.h"
#include "framework/Error.h"
#include "framework/language/Language.h"

namespace framework {

void LocalizationComponent::OnCreated() {
  SetSystemLanguage(Language::English);
  engine::TextSource::Instance().textOf = [this](int key) {
    const std::string* text = Find(std::to_string(key));
    return text ? *text : "";
  };
}

void LocalizationComponent::Load(const std::string& dictionary, const std::string& asset, int priority,
                                 engine::Value userData) {
  framework::Load(Object(),
                  {dictionary, asset, priority, userData, EventKind::DictionaryLoaded, EventKind::DictionaryFailed},
                  [=, this](const FileContent& content) { Read(content, dictionary, userData); });
}

void LocalizationComponent::Read(const FileContent& content, const std::string& dictionary,
                                 const engine::Value& userData) {
  if (!helper_) throw Error("No localization helper is set.");
  const bool replaces = !removed_.empty();
  try {
    if (!helper_->ParseDictionary(content, userData)) {
      throw Error(engine::Format("Can not parse dictionary '{0}'.", dictionary));
    }
  } catch (...) {
    if (replaces) texts_.clear();
    throw;
  }
  removed_.clear();
  engine::TextSource::Instance().Changed();
}

bool LocalizationComponent::AddRawString(const std::string& key, std::string text) {
  return texts_.try_emplace(key, std::move(text)).second;
}

void LocalizationComponent::RemoveAllRawStrings() {
  texts_.merge(removed_);
  removed_ = std::exchange(texts_, {});
}

const std::string* LocalizationComponent::Find(const std::string& key) const {
  for (const Texts* texts : {&texts_, &removed_}) {
    if (const auto found = texts->find(key); found != texts->end()) return &found->second;
  }
  return nullptr;
}

std::string LocalizationComponent::TextOf(const std::string& key) const {
  if (key.empty()) throw Error("Key is invalid.");
  const std::string* text = Find(key);
  return text ? *text : "<NoKey>" + key;
}

}  // namespace framework
