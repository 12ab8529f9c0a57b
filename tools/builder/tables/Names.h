#pragma once

#include <map>
#include <set>
#include <string>
#include <vector>

#include "builder/Content.h"
#include "builder/tables/Item.h"
#include "framework/data/TableClasses.h"

namespace builder {

/// Knows all items and texts, to check tables that refer to them.
class Names {
 public:
  explicit Names(fs::path content);

  /// Returns every name in a finished table that doesn't exist, with the place where it was written.
  std::vector<ContentError> Missing(const std::string& table, const framework::AnyTable& rows,
                                    const framework::Columns& columns) const;
  /// Returns items that are listed twice, or whose name in the list differs from the one that players read.
  std::vector<ContentError> MistakesInItems() const;
  /// The files in which the items and texts are listed.
  static std::vector<fs::path> Files(const fs::path& content);

 private:
  fs::path content_;
  std::vector<Item> list_;
  std::set<std::string> items_;
  std::map<std::string, std::string> texts_;  ///< English, by key
};

}  // namespace builder
