#pragma once

#include <string_view>
#include <vector>

namespace game {

/// Makes all row classes known to the loader and to the content builder, in the order in which they are loaded.
void RegisterTables();

/// "Scene", "UIForm" ...: the names of their files, in that order.
std::vector<std::string_view> DataTableNames();

}  // namespace game
