#pragma once

#include <map>
#include <set>
#include <string>
#include <vector>

#include "builder/Content.h"
#include "builder/tables/Thing.h"
#include "framework/data/TableClasses.h"

namespace builder {

/// The things and texts that there are, for tables that name them.
class Names {
 public:
  explicit Names(fs::path content);

  /// What a finished table names in vain, with the place where somebody wrote it.
  std::vector<ContentError> Missing(const std::string& table, const framework::AnyTable& rows,
                                    const framework::Columns& columns) const;
  /// Things that stand in their list twice, or are called otherwise there than players read.
  std::vector<ContentError> MistakesInThings() const;
  /// The files that tell it.
  static std::vector<fs::path> Files(const fs::path& content);

 private:
  fs::path content_;
  std::vector<Thing> list_;
  std::set<std::string> things_;
  std::map<std::string, std::string> texts_;  ///< English, by key
};

}  // namespace builder
