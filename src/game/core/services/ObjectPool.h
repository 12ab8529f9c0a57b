#pragma once

// Nothing in the game uses this yet.

#include <functional>
#include <memory>
#include <utility>
#include <vector>

#include "engine/base/run/Log.h"
#include "engine/base/run/PerRun.h"
#include "engine/base/values/Contains.h"

namespace game {

/// Keeps objects that are needed again and again. All of them belong to the pool and are destroyed with it.
template <class T>
class ObjectPool {
 public:
  using Action = std::function<void(T&)>;

  ObjectPool() = default;
  /// The actions are called with each element that is taken or given back.
  ObjectPool(Action onGet, Action onRelease) : onGet_(std::move(onGet)), onRelease_(std::move(onRelease)) {}

  T& Get() {
    if (idle_.empty()) idle_.push_back(all_.emplace_back(std::make_unique<T>()).get());
    T& element = *idle_.back();
    idle_.pop_back();
    if (onGet_) onGet_(element);
    return element;
  }
  /// Refuses an element that was given back already.
  void Release(T& element) {
    if (engine::Contains(idle_, &element)) {
      engine::Log::Error("Internal error. Trying to destroy object that is already released to pool.");
      return;
    }
    if (onRelease_) onRelease_(element);
    idle_.push_back(&element);
  }

  int countAll() const { return static_cast<int>(all_.size()); }
  int countActive() const { return countAll() - countInactive(); }
  int countInactive() const { return static_cast<int>(idle_.size()); }

 private:
  Action onGet_, onRelease_;
  std::vector<std::unique_ptr<T>> all_;
  std::vector<T*> idle_;
};

/// Lends lists to code that needs one in each frame. They come back empty and keep their memory.
template <class T>
class ListPool {
 public:
  static std::vector<T>& Get() { return Pool().Get(); }
  static void Release(std::vector<T>& list) { Pool().Release(list); }

 private:
  struct Lists : ObjectPool<std::vector<T>> {
    Lists() : ObjectPool<std::vector<T>>({}, [](std::vector<T>& list) { list.clear(); }) {}
  };
  static Lists& Pool() {
    static engine::PerRun<Lists> pool;
    return *pool;
  }
};

}  // namespace game
