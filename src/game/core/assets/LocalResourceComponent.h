#pragma once

#include <deque>
#include <string>
#include <vector>

#include "engine/scene/Component.h"
#include "framework/resources/PackedResources.h"

namespace game {

/// Loads the assets that ship with the game, in the order of the requests.
/// Serves the framework's components, unless the framework is set to asset bundles.
class LocalResourceComponent : public engine::Component, public framework::IResourceManager {
 public:
  /// Whether loaded assets stay in memory, how many a frame loads at most, and how long each request waits, in seconds,
  /// to try out slow devices.
  FIELDS((bool, EnableCachedAssets, true), (int, LoadAssetCountPerFrame, 1), (float, MinLoadAssetRandomDelaySeconds),
         (float, MaxLoadAssetRandomDelaySeconds))

  void OnCreated() override;

  const std::string& ReadOnlyPath() const override { return readOnlyPath_; }
  const std::string& ReadWritePath() const override { return readWritePath_; }
  void SetReadOnlyPath(const std::string& path) override;
  void SetReadWritePath(const std::string& path) override;

  framework::HasAssetResult HasAsset(const std::string& name) const override;
  void LoadAsset(const std::string& name, int priority, framework::LoadAssetCallbacks callbacks,
                 engine::Value userData) override;
  framework::AssetRef LoadAssetSync(const std::string& name) override;
  void UnloadAsset(const framework::AssetRef&) override {}
  void LoadBinary(const std::string& name, const framework::LoadBinaryCallbacks& callbacks,
                  const engine::Value& userData) override;
  void LoadScene(const std::string& name, int priority, framework::LoadSceneCallbacks callbacks,
                 engine::Value userData) override;
  void UnloadScene(const std::string& name, const framework::UnloadSceneCallbacks& callbacks,
                   const engine::Value& userData) override;
  void Update() override;

  int LoadWaitingAssetCount() const { return static_cast<int>(waiting_.size()); }

 private:
  struct Request {
    std::string name;
    double requestedAt;  ///< in real time
    float delay;
    framework::LoadAssetCallbacks callbacks;
    engine::Value userData;
  };
  framework::AssetRef Find(const std::string& name) const;
  void Answer(const Request& request, float seconds) const;

  std::string readOnlyPath_, readWritePath_;
  std::deque<Request> waiting_;
  framework::PackedResources scenes_;
};

}  // namespace game
