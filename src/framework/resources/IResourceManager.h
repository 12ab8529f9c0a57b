#pragma once

#include <functional>
#include <memory>
#include <string>
#include <vector>

#include "engine/base/values/Value.h"
#include "framework/Error.h"

namespace framework {

class Asset;
using AssetRef = std::shared_ptr<Asset>;

enum class LoadResourceStatus { Success, NotExist, NotReady, DependencyError, TypeError, AssetError };
enum class HasAssetResult { NotExist, NotReady, Asset, Binary };
enum class ResourceMode { Unspecified, Package, Updatable, UpdatableWhilePlaying };

// Callbacks for requests. Each of them may be left empty.
template <class... A>
using Answer = std::function<void(const std::string& name, A...)>;

struct LoadAssetCallbacks {
  Answer<const AssetRef&, float /*seconds*/, const engine::Value& /*userData*/> success;
  Answer<LoadResourceStatus, const std::string& /*message*/, const engine::Value&> failure;
  Answer<float /*progress*/, const engine::Value&> update;

  explicit operator bool() const { return success || failure || update; }
};
struct LoadSceneCallbacks {
  Answer<float /*seconds*/, const engine::Value& /*userData*/> success;
  Answer<LoadResourceStatus, const std::string& /*message*/, const engine::Value&> failure;
  Answer<float /*progress*/, const engine::Value&> update;

  explicit operator bool() const { return success || failure || update; }
};
struct UnloadSceneCallbacks {
  Answer<const engine::Value& /*userData*/> success, failure;

  explicit operator bool() const { return success || failure; }
};
struct LoadBinaryCallbacks {
  Answer<const std::string& /*bytes*/, float /*seconds*/, const engine::Value& /*userData*/> success;
  Answer<LoadResourceStatus, const std::string& /*message*/, const engine::Value&> failure;

  explicit operator bool() const { return success || failure; }
};

/// Thrown by operations that a manager doesn't support. The text is the name of the operation.
class NotSupported : public Error {
 public:
  using Error::Error;
};

/// Where the framework gets assets, files and scenes from. There is one manager for each load mode. Operations that it
/// doesn't override are not supported.
class IResourceManager {
 public:
  virtual ~IResourceManager() = default;

  virtual const std::string& ReadOnlyPath() const = 0;
  virtual const std::string& ReadWritePath() const = 0;
  virtual void SetReadOnlyPath(const std::string& path) = 0;
  virtual void SetReadWritePath(const std::string& path) = 0;
  virtual framework::ResourceMode ResourceMode() const { return ResourceMode::Unspecified; }
  virtual void SetResourceMode(framework::ResourceMode) { throw NotSupported("SetResourceMode"); }
  /// Such as "en-us"; "" = none.
  virtual std::string CurrentVariant() const { return ""; }
  virtual void SetCurrentVariant(const std::string& /*variant*/) { throw NotSupported("SetCurrentVariant"); }
  /// Adds the files of bundles to the content, where they hide files of the same name. `relationFile` lists the
  /// bundles, one per line. `useShipped` says whether a bundle is in the read-only folder or in the other one. If one
  /// can't be read, none is added. `done` is told in a later step whether it worked.
  virtual void InitResources(const std::string& /*relationFile*/,
                             std::function<bool(const std::string&)> /*useShipped*/,
                             std::function<void(bool)> /*done*/) {
    throw NotSupported("InitResources");
  }
  virtual int AssetCount() const { throw NotSupported("AssetCount"); }

  /// Returns whether the asset exists, and tells its kind by the name alone.
  virtual HasAssetResult HasAsset(const std::string& name) const = 0;
  /// Answers in a later step.
  virtual void LoadAsset(const std::string& name, int priority, LoadAssetCallbacks callbacks,
                         engine::Value userData = {}) = 0;
  /// Returns nullptr if there is no such asset.
  virtual AssetRef LoadAssetSync(const std::string& name) = 0;
  virtual void UnloadAsset(const AssetRef& asset) = 0;
  /// Answers before it returns.
  virtual void LoadBinary(const std::string& name, const LoadBinaryCallbacks& callbacks,
                          const engine::Value& userData = {}) = 0;

  /// Answers in a later step.
  virtual void LoadScene(const std::string& name, int priority, LoadSceneCallbacks callbacks,
                         engine::Value userData = {}) = 0;
  /// Answers before it returns.
  virtual void UnloadScene(const std::string& name, const UnloadSceneCallbacks& callbacks,
                           const engine::Value& userData = {}) = 0;

  /// Must be called once a step.
  virtual void Update() = 0;
};

}  // namespace framework
