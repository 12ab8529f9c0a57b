/*
 * Turns names and asset ids into project paths and loads what is stored there. The functions of
 * AssetUtility build paths or fetch pictures and objects by short path; their delayed forms run
 * the immediate ones from a timer. AssetLoadHelper keeps what it has loaded in loadedAssets, keyed
 * by full path, until UnloadAsset removes it. ResourceExtension gets the path from AssetTable, so
 * a provider that knows the id must be registered before an asset can be loaded by it.
 */
#include "game/core/assets/AssetUtility.h"

#include <map>

#include "engine/base/run/Log.h"
#include "engine/base/run/PerRun.h"
#include "engine/base/text/Format.h"
#include "engine/base/values/Contains.h"
#include "engine/draw/Sprite.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Timers.h"
#include "game/core/assets/AssetTable.h"
#include "game/core/assets/ObjectTemplates.h"

namespace game {
namespace {

const std::string kArt = "Assets/GameMain/ArtResources/";
// Tables that the start needs before it knows the player's version suffix.
constexpr std::string_view kCommonNames[] = {"GlobalConfig", "AssetTable", "Scene", "UIForm", "Sound", "ABExperience"};

// The suffix is dropped for the common tables: with "_iaa", "Scene" is read from
// "DataTables/Scene.bytes", but a table "Shop" from "DataTables_iaa/Shop.bytes".
std::string TableFile(const std::string& name, const char* extension, const std::string& versionSuffix) {
  const bool common = engine::Contains(kCommonNames, name);
  return engine::Format("{0}DataTables{1}/{2}.{3}", kArt, common ? "" : versionSuffix, name, extension);
}

const AssetInfo* InfoOf(int assetId) {
  const AssetInfo* info = AssetTable::Instance().AssetInfoByAssetID(assetId);
  // The error is logged here, so callers have to handle nullptr but need not report it again.
  if (!info) engine::Log::Error(engine::Format("Asset Info is not exist assetid = {0}", assetId));
  return info;
}

engine::PerRun<std::map<std::string, framework::AssetRef>> loadedAssets;

// Even with a delay of 0 the action is left to the timers, so the caller has returned before it
// runs. It needs the resource component to exist already.
void Later(std::function<void()> action) {
  engine::Timers::Instance().After(GameEntry::Resource().Object(), 0, std::move(action));
}

}  // namespace

std::string AssetUtility::GetConfigAsset(const std::string& name, bool fromBytes, const std::string& versionSuffix) {
  return TableFile(name, fromBytes ? "bytes" : "csv", versionSuffix);
}

std::string AssetUtility::GetDataTableAsset(const std::string& name, bool fromBytes, const std::string& versionSuffix) {
  return TableFile(name, fromBytes ? "bytes" : "txt", versionSuffix);
}

std::string AssetUtility::GetDictionaryAsset(const std::string& name, bool fromBytes) {
  return kArt + "Localization/" + name + (fromBytes ? ".bytes" : ".csv");
}

std::string AssetUtility::GetAssetTable() {
  return TableFile("AssetTable", "xml", "");
}

std::string AssetUtility::GetSceneAsset(const std::string& name) {
  return "Assets/Scenes/" + name + ".scene";
}

std::string AssetUtility::GetUIPrefab(const std::string& name) {
  return "Assets/GameMain/Resources/Prefabs/UI/" + name + ".prefab";
}

std::string AssetUtility::GetAsset(const std::string& shortPath) {
  return kArt + shortPath;
}

const engine::Sprite* AssetUtility::LoadSpriteSync(const std::string& shortPath) {
  return engine::Pictures::Instance().Find(shortPath);
}

std::unique_ptr<engine::SceneObject> AssetUtility::LoadGameobjecSync(const std::string& shortPath) {
  return ObjectTemplates::Instance().Make(shortPath);
}

void AssetUtility::LoadSpriteAsset(const std::string& shortPath, std::function<void(const engine::Sprite*)> done) {
  // The path is captured by value because the caller's string may be gone when the timer fires.
  Later([shortPath, done = std::move(done)] { done(LoadSpriteSync(shortPath)); });
}

void AssetUtility::LoadGameObjectAsync(const std::string& shortPath,
                                       std::function<void(std::unique_ptr<engine::SceneObject>)> done) {
  Later([shortPath, done = std::move(done)] { done(LoadGameobjecSync(shortPath)); });
}

// ---- assets that are kept

framework::AssetRef AssetLoadHelper::FindOrLoad(const std::string& path) {
  const auto found = loadedAssets->find(path);
  if (found != loadedAssets->end()) return found->second;
  const framework::AssetRef asset = GameEntry::Resource().Manager().LoadAssetSync(path);
  // A failed load is not remembered, so the next call for this path tries again.
  if (asset) loadedAssets->emplace(path, asset);
  return asset;
}

void AssetLoadHelper::ReportFailure(const std::string& path) {
  engine::Log::Error("AssetLoadHelper.LoadAssetSync(" + path + ") Failed!");
}

void AssetLoadHelper::UnloadAsset(const std::string& path) {
  const auto found = loadedAssets->find(path);
  if (found == loadedAssets->end()) {
    return engine::Log::Warning("AssetLoadHelper.UnloadAsset(" + path + ") Failed for Not Exist!");
  }
  // The asset is handed over before the entry is erased, since erasing invalidates the iterator.
  GameEntry::Resource().UnloadAsset(found->second);
  loadedAssets->erase(found);
}

void AssetLoadHelper::LoadAssetAsync(const std::string& path, std::function<void(const framework::AssetRef&)> done) {
  // Calling an empty std::function would throw. With this replacement, the code below can call
  // `done` without checking it.
  if (!done) done = [](const framework::AssetRef&) {};
  const auto found = loadedAssets->find(path);
  // Passes a copy, because `done` may unload this very path and so destroy the entry that a
  // reference would point to.
  if (found != loadedAssets->end()) return done(framework::AssetRef(found->second));
  framework::LoadAssetCallbacks callbacks;
  // Nothing marks a path as being loaded. Two requests made before the first answer both go to the
  // resource component, and the later answer replaces the kept asset.
  callbacks.success = [done](const std::string& name, const framework::AssetRef& asset, float, const engine::Value&) {
    if (asset) {
      (*loadedAssets)[name] = asset;
    } else {
      engine::Log::Error("AssetLoadHelper.LoadAssetAsync(" + name + ") Result is Null!");
    }
    done(asset);
  };
  callbacks.failure = [done](const std::string& name, framework::LoadResourceStatus, const std::string& why,
                             const engine::Value&) {
    // The failure also reaches `done`, as nullptr, so a caller that waits for the answer is not
    // left hanging.
    engine::Log::Error(engine::Format("AssetLoadHelper.LoadAssetAsync({0}) Failed! {1}", name, why));
    done(nullptr);
  };
  GameEntry::Resource().LoadAsset(path, 0, std::move(callbacks));
}

framework::HasAssetResult ResourceExtension::HasAsset(int assetId) {
  const AssetInfo* info = InfoOf(assetId);
  // An id that the table lacks is answered here, without asking the resource component.
  return info ? GameEntry::Resource().HasAsset(info->ProjectPath()) : framework::HasAssetResult::NotExist;
}

void ResourceExtension::LoadAsset(int assetId, framework::LoadAssetCallbacks callbacks, engine::Value userData,
                                  int priority) {
  const AssetInfo* info = InfoOf(assetId);
  // For an unknown id such as 42, the name becomes a text that doesn't begin with "Assets/".
  // LocalResourceComponent refuses such a name through the failure callback, so the caller still
  // gets an answer, and the text tells the reason.
  const std::string name =
      info ? info->ProjectPath() : engine::Format("{0} (an id that the asset table lacks)", assetId);
  GameEntry::Resource().LoadAsset(name, priority, std::move(callbacks), std::move(userData));
}

}  // namespace game
