/*
 * Keeps lists of texts in the engine's preferences, each under one key as a single text parted by
 * commas. An empty list is written as a marker of its own, while a key that was never set gives
 * the caller's default. The linked list is a copy of what the vector getter returns.
 */
#include "game/core/utils/UserPrefs.h"

#include "engine/store/Preferences.h"
#include "game/core/utils/StringUtils.h"

namespace game::UserPrefs {
namespace {

// Stands for an empty list, because an empty text reads as a list with one empty text.
constexpr const char* kEmptyList =
    "\x1"
    "empty";

}  // namespace

std::vector<std::string> GetCollectionAsList(const std::string& key, const std::vector<std::string>& otherwise) {
  const engine::Preferences& store = engine::Preferences::Instance();
  if (!store.HasKey(key)) return otherwise;
  const std::string text = store.GetString(key);
  // Compared before splitting, or the marker itself would come back as the only text.
  return text == kEmptyList ? std::vector<std::string>() : StringUtils::CommaDelimitedListToStringList(text);
}

std::list<std::string> GetCollectionAsLinkedList(const std::string& key, const std::vector<std::string>& otherwise) {
  const std::vector<std::string> all = GetCollectionAsList(key, otherwise);
  return {all.begin(), all.end()};
}

void SetCollection(const std::string& key, const std::vector<std::string>& list) {
  engine::Preferences::Instance().SetString(
      key, list.empty() ? kEmptyList : StringUtils::CollectionToCommaDelimitedString(list));
}

}  // namespace game::UserPrefs
