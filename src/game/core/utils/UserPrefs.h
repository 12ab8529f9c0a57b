#pragma once

#include <list>
#include <string>
#include <vector>

/// Stores lists of texts in the preferences. A text that contains a comma is read as two.
namespace game::UserPrefs {

std::vector<std::string> GetCollectionAsList(const std::string& key, const std::vector<std::string>& otherwise = {});
std::list<std::string> GetCollectionAsLinkedList(const std::string& key,
                                                 const std::vector<std::string>& otherwise = {});
void SetCollection(const std::string& key, const std::vector<std::string>& list);

}  // namespace game::UserPrefs
