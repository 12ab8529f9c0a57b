#pragma once

#include <map>
#include <memory>
#include <string>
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
    Register(T::kName, [] { return std::unique_ptr<BaseProxy>(std::make_unique<T>()); });
  }
  /// Loads or makes every part, once. A part may read those that stand before it in the order of ProxyManager.cpp.
  void InitProxy();

  /// Before the game is left: also what only the clock changed.
  void SaveAll() const;

  /// This player has played before.
  bool HasData() const;
  void SetHasData(bool has);
  /// All parts are there.
  bool HasLoaded() const { return loaded_; }

  /// None while it is not loaded.
  BaseProxy* Find(const std::string& name) const;
  template <class T>
  static T* Get() {
    return static_cast<T*>(Instance().Find(T::kName));
  }

 private:
  friend class Singleton<ProxyManager>;
  using Maker = std::unique_ptr<BaseProxy> (*)();
  ProxyManager();
  ~ProxyManager() = default;
  /// Throws for a name that has no place in the order.
  void Register(const std::string& name, Maker maker);

  std::map<std::string, Maker> makers_;
  std::vector<std::unique_ptr<BaseProxy>> proxies_;
  bool loaded_ = false;
};

}  // namespace game
