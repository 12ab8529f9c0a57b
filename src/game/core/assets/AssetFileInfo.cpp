/*
 * Splits the path of a project file into what an entry of the asset table needs: folder, name, id,
 * extension, resource path and bundle names. The constructor normalizes the path once, and the
 * other methods derive their answers from path_ on each call. The existence checks first turn the
 * short path back into a full one with OnDisk. Both directions use the current working directory,
 * so it must stay the same during the life of an object.
 */
#include "game/core/assets/AssetFileInfo.h"

#include <algorithm>
#include <filesystem>

#include "engine/base/text/Numbers.h"
#include "engine/base/text/Text.h"
#include "game/core/assets/AssetTable.h"

namespace game {
namespace {

constexpr std::string_view kAssetsFolder = "Assets", kArtFolder = "Assets/GameMain/ArtResources/",
                           kResourcesFolder = "Assets/GameMain/Resources/", kOldResources = "Assets/Resources/";

std::string WithSlashes(std::string path) {
  std::replace(path.begin(), path.end(), '\\', '/');
  return path;
}

std::string Without(std::string text, std::string_view part) {
  const size_t at = text.find(part);
  return at == text.npos ? text : text.erase(at, part.size());
}

}  // namespace

std::string AssetFileInfo::AssetsRoot() {
  return WithSlashes((std::filesystem::current_path() / kAssetsFolder).string());
}

AssetFileInfo::AssetFileInfo(std::string path) : path_(WithSlashes(std::move(path))) {
  const std::string root = AssetsRoot();
  // The added slash keeps a sibling folder such as "AssetsOld" from matching. With the root
  // "/work/Assets", "/work/Assets/UI/a.png" becomes "Assets/UI/a.png".
  if (path_.starts_with(root + "/")) path_ = std::string(kAssetsFolder) + path_.substr(root.size());
}

std::string AssetFileInfo::OnDisk() const {
  return path_.starts_with(kAssetsFolder) ? AssetsRoot() + path_.substr(kAssetsFolder.size()) : path_;
}

bool AssetFileInfo::IsDirectoryExists() const {
  return std::filesystem::is_directory(std::filesystem::path(OnDisk()).parent_path());
}

bool AssetFileInfo::IsFileExists() const {
  return std::filesystem::is_regular_file(OnDisk());
}

std::string AssetFileInfo::FullDirectoryName() const {
  return std::filesystem::path(path_).parent_path().string();
}

std::string AssetFileInfo::FileName() const {
  return std::filesystem::path(path_).filename().string();
}

std::string AssetFileInfo::FileNameWithoutExtension() const {
  return std::filesystem::path(path_).stem().string();
}

std::string AssetFileInfo::DotExtension() const {
  return std::filesystem::path(path_).extension().string();
}

std::string AssetFileInfo::Extension() const {
  const std::string extension = DotExtension();
  // The check for an empty string is needed because substr(1) would throw on it.
  return extension.empty() ? "" : extension.substr(1);
}

bool AssetFileInfo::IsMeta() const {
  return engine::Lower(Extension()) == "meta";
}

std::string AssetFileInfo::AssetExtension() const {
  return game::AssetExtension(Extension());
}

int AssetFileInfo::AssetID() const {
  const std::string name = FileNameWithoutExtension();
  const size_t mark = name.find('#');
  // The first '#' counts: "Lamp#6010" gives 6010. Text after it that is not a number gives -1, the
  // same as no mark at all.
  return mark == name.npos ? -1 : engine::ParseOr(name.substr(mark + 1), -1);
}

std::string AssetFileInfo::Notes() const {
  const std::string name = FileNameWithoutExtension();
  // Without a mark, find returns npos and substr keeps the whole name.
  return name.substr(0, name.find('#'));
}

bool AssetFileInfo::IsResourcesAsset() const {
  const std::string folder = FullDirectoryName();
  // Both prefixes end in a slash and the folder does not, so a file has to be in a subfolder of
  // one of them to count.
  return folder.starts_with(kResourcesFolder) || folder.starts_with(kArtFolder);
}

std::string AssetFileInfo::ResourceDirectory() const {
  return IsResourcesAsset() ? Without(FullDirectoryName(), kOldResources) : "";
}

std::string AssetFileInfo::ResourcePath() const {
  return IsResourcesAsset() ? ResourceDirectory() + "/" + FileNameWithoutExtension() : "";
}

std::string AssetFileInfo::MultiBundleName() const {
  if (!IsDynamicAsset()) return "";
  // "Assets/GameMain/ArtResources/UI/Icons" becomes "UI_Icons". A folder below Resources doesn't
  // contain this part and keeps its full path, as in "Assets_GameMain_Resources_UI".
  std::string name = Without(FullDirectoryName(), kArtFolder);
  std::replace(name.begin(), name.end(), '/', '_');
  return name;
}

std::string AssetFileInfo::SigleBundleName() const {
  return IsDynamicAsset() ? MultiBundleName() + "_" + FileNameWithoutExtension() : "";
}

}  // namespace game
