#pragma once

#include <string>
#include <vector>

/// Lists of texts among the preferences. A text with a comma comes back as two.
namespace game::UserPrefs {

std::vector<std::string> GetCollectionAsList(const std::string& key, const std::vector<std::string>& otherwise = {});
void SetCollection(const std::string& key, const std::vector<std::string>& list);

}  // namespace game::UserPrefs
