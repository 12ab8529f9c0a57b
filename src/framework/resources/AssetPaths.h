#pragma once

#include <functional>
#include <optional>
#include <string>
#include <string_view>

namespace framework {

/// The file of the content that is meant by an asset name, in any of its spellings: with or without a root such as
/// "Assets/GameMain/ArtResources/", with or without the right extension, in lower case. Tables that a folder like
/// "DataTables_iaa" lacks are those of "DataTables". None where nothing fits.
std::optional<std::string> FindAssetFile(std::string_view name, const std::function<bool(const std::string&)>& exists);

/// The name without root and extension: "UI/Icon".
std::string ShortAssetName(std::string_view name);

/// What stands behind the last "/", without extension.
std::string AssetStem(std::string_view name);

}  // namespace framework
