#pragma once

#include <functional>
#include <memory>
#include <string>

#include "framework/resources/ResourceComponent.h"
#include "game/core/GameEntry.h"

namespace engine {
class SceneObject;
class Sprite;
}  // namespace engine

/// Builds the paths of the game's files and loads them. A short path is relative to the ArtResources folder.
namespace game::AssetUtility {

// The few tables and configurations that all players share are in "DataTables". The others are in the folder with the
// player's version suffix, such as "DataTables_iaa"
std::string GetConfigAsset(const std::string& name, bool fromBytes, const std::string& versionSuffix);
std::string GetDataTableAsset(const std::string& name, bool fromBytes, const std::string& versionSuffix);
std::string GetDictionaryAsset(const std::string& name, bool fromBytes);
std::string GetAssetTable();
std::string GetSceneAsset(const std::string& name);
std::string GetUIPrefab(const std::string& name);
std::string GetAsset(const std::string& shortPath);

/// Returns nullptr if there is no such picture.
const engine::Sprite* LoadSpriteSync(const std::string& shortPath);
/// Does the same in a later step.
void LoadSpriteAsset(const std::string& shortPath, std::function<void(const engine::Sprite*)> done);
/// Creates an object from its template, outside the world; see ObjectTemplates.
std::unique_ptr<engine::SceneObject> LoadGameobjecSync(const std::string& shortPath);
/// Does the same in a later step.
void LoadGameObjectAsync(const std::string& shortPath, std::function<void(std::unique_ptr<engine::SceneObject>)> done);
/// Returns nullptr if there is no such asset, or if it has another type.
template <class T>
std::shared_ptr<const T> LoadAssetSync(const std::string& shortPath) {
  return GameEntry::Resource().LoadAssetSync<T>(GetAsset(shortPath));
}

}  // namespace game::AssetUtility

namespace game::AssetLoadHelper {

/// Returns nullptr if there is no such asset.
framework::AssetRef FindOrLoad(const std::string& path);
void ReportFailure(const std::string& path);

// Assets are loaded by their full paths, and kept until they are unloaded

/// Calls `done` at once if the asset is kept already. If there is no such asset, logs an error and calls `done` with
/// nullptr.
void LoadAssetAsync(const std::string& path, std::function<void(const framework::AssetRef&)> done = {});
/// Returns nullptr if there is no such asset, or if it has another type; both are logged.
template <class T>
std::shared_ptr<const T> LoadAssetSync(const std::string& path) {
  const framework::AssetRef asset = FindOrLoad(path);
  const auto loaded = asset ? asset->As<T>() : nullptr;
  if (!loaded) ReportFailure(path);
  return loaded;
}
void UnloadAsset(const std::string& path);

}  // namespace game::AssetLoadHelper

/// Loads assets by their ids.
namespace game::ResourceExtension {

framework::HasAssetResult HasAsset(int assetId);
constexpr int kDefaultPriority = 0;
/// An unknown id fails like a missing asset.
void LoadAsset(int assetId, framework::LoadAssetCallbacks callbacks, engine::Value userData = {},
               int priority = kDefaultPriority);

}  // namespace game::ResourceExtension
