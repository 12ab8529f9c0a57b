#pragma once

#include <string>
#include <string_view>
#include <vector>

namespace game {

/// Prefix of the row classes' names in logs and analytics, as in "VXGame.DRScene".
inline constexpr std::string_view kRowClassSpace = "VXGame";

/// Registers all row classes with the table loader and the content builder, in the order in which they are loaded.
void RegisterTables();

/// Returns "VXGame.DRScene" for the table "Scene".
std::string RowClassOf(std::string_view table);

/// Returns the names of the tables' files in the same order: "Scene", "UIForm" ...
std::vector<std::string_view> DataTableNames();

}  // namespace game
