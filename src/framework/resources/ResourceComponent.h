#pragma once

#include <functional>
#include <string>

#include "framework/FrameworkComponent.h"
#include "framework/resources/Asset.h"
#include "framework/resources/IResourceManager.h"
#include "framework/resources/PackedResources.h"

namespace framework {

/// Loads assets through the manager of the present load mode.
class ResourceComponent : public FrameworkComponent {
 public:
  IResourceManager& Manager() const;

  framework::ResourceMode ResourceMode() const { return Manager().ResourceMode(); }
  void SetCurrentVariant(const std::string& variant) { Manager().SetCurrentVariant(variant); }
  const std::string& ReadOnlyPath() const { return Manager().ReadOnlyPath(); }
  const std::string& ReadWritePath() const { return Manager().ReadWritePath(); }
  void InitResources(const std::string& relationFile, std::function<bool(const std::string&)> useShipped,
                     std::function<void(bool)> done) {
    Manager().InitResources(relationFile, std::move(useShipped), std::move(done));
  }

  HasAssetResult HasAsset(const std::string& name) const { return Manager().HasAsset(name); }
  void LoadAsset(const std::string& name, int priority, LoadAssetCallbacks callbacks, engine::Value userData = {}) {
    Manager().LoadAsset(name, priority, std::move(callbacks), std::move(userData));
  }
  /// Returns nullptr if there is no such asset, or if it can't be converted to a T.
  template <class T>
  std::shared_ptr<const T> LoadAssetSync(const std::string& name) {
    const AssetRef asset = Manager().LoadAssetSync(name);
    return asset ? asset->As<T>() : nullptr;
  }
  void UnloadAsset(const AssetRef& asset) { Manager().UnloadAsset(asset); }
  /// Unloads nothing, because all assets are small. Answers in the next step.
  void UnloadUnusedAssets(std::function<void()> done);

  void Update();

 private:
  mutable PackedResources packed_;
  std::vector<std::function<void()>> unloadings_;
};

}  // namespace framework
