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

/// What the game's files are called, and short ways to load them. A short path lies below the folder of the art.
namespace game::AssetUtility {

// Tables and configurations lie in "DataTables" or, but for the few that every player shares, in the folder with the
// player's suffix behind it, such as "_iaa"
std::string GetConfigAsset(const std::string& name, bool fromBytes, const std::string& versionSuffix);
std::string GetDataTableAsset(const std::string& name, bool fromBytes, const std::string& versionSuffix);
std::string GetDictionaryAsset(const std::string& name, bool fromBytes);
std::string GetAssetTable();
std::string GetSceneAsset(const std::string& name);
std::string GetUIPrefab(const std::string& name);
std::string GetAsset(const std::string& shortPath);

/// None where there is no such picture.
const engine::Sprite* LoadSpriteSync(const std::string& shortPath);
/// A new object from its template, not in the world yet; see ObjectTemplates.
std::unique_ptr<engine::SceneObject> LoadGameobjecSync(const std::string& shortPath);
/// None where there is no such asset, or it is nothing of that kind.
template <class T>
std::shared_ptr<const T> LoadAssetSync(const std::string& shortPath) {
  return GameEntry::Resource().LoadAssetSync<T>(GetAsset(shortPath));
}

}  // namespace game::AssetUtility

namespace game::AssetLoadHelper {

/// By its whole path. `done` gets none, with a line in the log, when there is no such asset.
void LoadAssetAsync(const std::string& path, std::function<void(const framework::AssetRef&)> done);

}  // namespace game::AssetLoadHelper

/// Assets by their ids.
namespace game::ResourceExtension {

framework::HasAssetResult HasAsset(int assetId);
/// An id that does not exist fails like a missing asset.
void LoadAsset(int assetId, framework::LoadAssetCallbacks callbacks, engine::Value userData = {});

}  // namespace game::ResourceExtension
