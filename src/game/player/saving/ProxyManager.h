#pragma once

#include <map>
#include <memory>
#include <string>
#include <utility>
#include <vector>

#include "engine/base/run/PerRun.h"
#include "game/player/saving/BaseProxy.h"

namespace game {

/// All parts of the saved game. Each room makes its own known before the game loads:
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
  /// Loads or makes every part, once. A part may read those that stand before it in the order of ProxyManager.cpp.
  void InitProxy();

  /// Before the game is left: also what only the clock changed.
  void SaveAll() const;
  /// Names of the parts that were changed but not saved: somebody forgot it.
  std::vector<std::string> Unsaved() const;

  /// This player has played before.
  bool HasData() const;
  void SetHasData(bool has);
  /// All parts are there.
  bool HasLoaded() const { return loaded_; }

  /// None while it is not loaded.
  template <class T>
  static T* Get() {
    return of<T>.Get();
  }

 private:
  friend class Singleton<ProxyManager>;
  using Maker = std::unique_ptr<BaseProxy> (*)();
  ProxyManager();
  ~ProxyManager() = default;
  /// Throws for a name that has no place in the order.
  void Register(const std::string& name, Maker maker);

  template <class T>
  static inline engine::Ref<T> of;

  std::map<std::string, Maker> makers_;
  std::vector<std::unique_ptr<BaseProxy>> proxies_;
  bool loaded_ = false;
};

}  // namespace game
