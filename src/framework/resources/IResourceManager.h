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

// Answers to requests; a missing one is skipped.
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

/// Thrown by what a manager cannot do; the text is the operation's name.
class NotSupported : public Error {
 public:
  using Error::Error;
};

/// Where the framework gets assets, files and scenes from. There is one for each load mode. What a manager does not
/// override it does not support.
class IResourceManager {
 public:
  virtual ~IResourceManager() = default;

  virtual const std::string& ReadOnlyPath() const = 0;
  virtual const std::string& ReadWritePath() const = 0;
  virtual void SetReadOnlyPath(const std::string& path) = 0;
  virtual void SetReadWritePath(const std::string& path) = 0;
  virtual framework::ResourceMode ResourceMode() const { return ResourceMode::Unspecified; }
  virtual void SetResourceMode(framework::ResourceMode) { throw NotSupported("SetResourceMode"); }
  /// "en-us" and so on; "" is none.
  virtual std::string CurrentVariant() const { return ""; }
  virtual void SetCurrentVariant(const std::string& /*variant*/) { throw NotSupported("SetCurrentVariant"); }
  /// Lays the files of the bundles that the file lists, one a line, over the content: all of them, or none where one
  /// can't be read. `useShipped` says of each whether it lies in the read-only folder or in the other. `done` hears in
  /// a later step whether they count.
  virtual void InitResources(const std::string& /*relationFile*/,
                             std::function<bool(const std::string&)> /*useShipped*/,
                             std::function<void(bool)> /*done*/) {
    throw NotSupported("InitResources");
  }
  virtual int AssetCount() const { throw NotSupported("AssetCount"); }

  /// Looks at the name alone.
  virtual HasAssetResult HasAsset(const std::string& name) const = 0;
  /// Answers in a later step.
  virtual void LoadAsset(const std::string& name, int priority, LoadAssetCallbacks callbacks,
                         engine::Value userData = {}) = 0;
  /// None where there is no such asset.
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

  /// Once a step.
  virtual void Update() = 0;
};

}  // namespace framework
