#pragma once

#include <string>
#include <string_view>
#include <vector>

namespace game {

/// Before the names of all row classes: "VXGame.DRScene". Logs and records have them so.
inline constexpr std::string_view kRowClassSpace = "VXGame";

/// Makes all row classes known to the loader and to the content builder, in the order in which they are loaded.
void RegisterTables();

/// "VXGame.DRScene" for the table "Scene".
std::string RowClassOf(std::string_view table);

/// "Scene", "UIForm" ...: the names of their files, in that order.
std::vector<std::string_view> DataTableNames();

}  // namespace game
