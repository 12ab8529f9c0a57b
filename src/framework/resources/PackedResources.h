#pragma once

#include <functional>
#include <string>
#include <vector>

#include "framework/resources/Asset.h"
#include "framework/resources/IResourceManager.h"
#include "framework/resources/scenes/SceneLoading.h"

namespace framework {

/// Loads assets from the content, to which bundles can add files: see InitResources. Used in the load mode
/// `AssetBundle`, and in the others until a manager of local resources has registered itself.
class PackedResources : public IResourceManager {
 public:
  const std::string& ReadOnlyPath() const override { return readOnlyPath_; }
  const std::string& ReadWritePath() const override { return readWritePath_; }
  void SetReadOnlyPath(const std::string& path) override { readOnlyPath_ = path; }
  void SetReadWritePath(const std::string& path) override { readWritePath_ = path; }
  framework::ResourceMode ResourceMode() const override { return mode_; }
  void SetResourceMode(framework::ResourceMode mode) override { mode_ = mode; }
  std::string CurrentVariant() const override { return variant_; }
  void SetCurrentVariant(const std::string& variant) override { variant_ = variant; }
  void InitResources(const std::string& relationFile, std::function<bool(const std::string&)> useShipped,
                     std::function<void(bool)> done) override;

  HasAssetResult HasAsset(const std::string& name) const override;
  void LoadAsset(const std::string& name, int priority, LoadAssetCallbacks callbacks, engine::Value userData) override;
  AssetRef LoadAssetSync(const std::string& name) override { return Assets::Instance().Find(name); }
  void UnloadAsset(const AssetRef&) override {}
  void LoadBinary(const std::string& name, const LoadBinaryCallbacks& callbacks,
                  const engine::Value& userData) override;
  void LoadScene(const std::string& name, int priority, LoadSceneCallbacks callbacks, engine::Value userData) override;
  void UnloadScene(const std::string& name, const UnloadSceneCallbacks& callbacks,
                   const engine::Value& userData) override;
  void Update() override;

 private:
  void Later(std::function<void()> action) { later_.push_back(std::move(action)); }
  void AwaitScene(std::shared_ptr<SceneLoading> loading, const std::string& name, LoadSceneCallbacks callbacks,
                  engine::Value userData);

  std::string readOnlyPath_, readWritePath_, variant_;
  framework::ResourceMode mode_ = ResourceMode::Package;
  std::vector<std::function<void()>> later_;
};

}  // namespace framework
