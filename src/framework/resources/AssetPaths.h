#pragma once

#include <functional>
#include <optional>
#include <string>
#include <string_view>

namespace framework {

/// Finds the content file for an asset name, in any of its spellings: with or without a root such as
/// "Assets/GameMain/ArtResources/", with or without the right extension, in lower case. If a folder such as
/// "DataTables_iaa" lacks a table, the one in "DataTables" is used. Returns nothing if no file matches.
std::optional<std::string> FindAssetFile(std::string_view name, const std::function<bool(const std::string&)>& exists);

/// Returns the name without root and extension, such as "UI/Icon".
std::string ShortAssetName(std::string_view name);

/// Returns the part after the last "/", without its extension.
std::string AssetStem(std::string_view name);

}  // namespace framework
