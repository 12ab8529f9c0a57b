#pragma once

#include <map>
#include <memory>
#include <string>
#include <utility>
#include <vector>

#include "engine/base/run/PerRun.h"
#include "game/player/saving/BaseProxy.h"

namespace game {

/// Owns all parts of the saved game. Each room registers its parts before the game is loaded:
///
///     ProxyManager::Instance().Register<MergeProxy>();
///     ProxyManager::Get<MergeProxy>()->Model()
class ProxyManager : public engine::Singleton<ProxyManager> {
 public:
  template <class T>
  void Register() {
    Register(T::kName, [] {
      auto made = std::make_unique<T>();
      of<T> = made.get();
      return std::unique_ptr<BaseProxy>(std::move(made));
    });
  }
  /// Loads or creates every part, once. A part may read the ones before it in the order of ProxyManager.cpp.
  void InitProxy();

  /// Called before the player leaves the game. Also saves changes that were made only by the passing of time.
  void SaveAll() const;
  /// Returns the parts that were changed without a call of Save(), which is a bug: if the game is killed, the change is
  /// lost. Each text is the part's name and where its record begins to differ.
  std::vector<std::string> Unsaved() const;
  /// For testers: logs each of them as an error, and saves it.
  void ReportUnsaved() const;

  /// Whether this player has played before.
  bool HasData() const;
  void SetHasData(bool has);
  /// Whether all parts are loaded.
  bool HasLoaded() const { return loaded_; }

  /// Returns nullptr until the part is loaded.
  template <class T>
  static T* Get() {
    return of<T>.Get();
  }

 private:
  friend class Singleton<ProxyManager>;
  using Maker = std::unique_ptr<BaseProxy> (*)();
  ProxyManager();
  ~ProxyManager() = default;
  /// Throws if the name has no place in the order.
  void Register(const std::string& name, Maker maker);

  template <class T>
  static inline engine::Ref<T> of;

  std::map<std::string, Maker> makers_;
  std::vector<std::unique_ptr<BaseProxy>> proxies_;
  bool loaded_ = false;
};

}  // namespace game
