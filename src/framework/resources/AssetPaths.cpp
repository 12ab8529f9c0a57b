#include "framework/resources/AssetPaths.h"

#include <algorithm>

#include "engine/base/text/Text.h"

namespace framework {
namespace {

constexpr std::string_view kRoots[] = {"Assets/GameMain/ArtResources/", "Assets/GameMain/Resources/", "Assets/Scenes/",
                                       "Assets/"};
constexpr std::string_view kExtensions[] = {".bytes", ".csv", ".txt", ".json", ".xml", ".ogg", ".wav", ".png"};
constexpr std::string_view kTables = "DataTables";

std::string_view WithoutRoot(std::string_view name) {
  for (const std::string_view root : kRoots) {
    if (name.starts_with(root)) return name.substr(root.size());
  }
  return name;
}

std::string_view WithoutExtension(std::string_view name) {
  const size_t dot = name.rfind('.');
  return dot == name.npos || name.find('/', dot) != name.npos ? name : name.substr(0, dot);
}

std::optional<std::string> FindSpelling(const std::string& name,
                                        const std::function<bool(const std::string&)>& exists) {
  const std::string_view withoutExtension = WithoutExtension(name);
  if (withoutExtension != name && exists(name)) return name;
  for (const std::string_view bare : {std::string_view(name), withoutExtension}) {
    for (const std::string_view extension : kExtensions) {
      const std::string file = std::string(bare) + std::string(extension);
      if (exists(file)) return file;
    }
  }
  return std::nullopt;
}

}  // namespace

std::optional<std::string> FindAssetFile(std::string_view name, const std::function<bool(const std::string&)>& exists) {
  const std::string path(WithoutRoot(name));
  if (path.empty()) return std::nullopt;
  for (const std::string& spelling : {path, engine::Lower(path)}) {
    if (const auto found = FindSpelling(spelling, exists)) return found;
  }
  const size_t slash = path.find('/');
  if (!path.starts_with(kTables) || slash == path.npos || slash == kTables.size()) return std::nullopt;
  return FindAssetFile(std::string(kTables) + path.substr(slash), exists);
}

std::string ShortAssetName(std::string_view name) {
  return std::string(WithoutExtension(WithoutRoot(name)));
}

std::string AssetStem(std::string_view name) {
  return std::string(WithoutExtension(name.substr(name.rfind('/') + 1)));
}

}  // namespace framework
