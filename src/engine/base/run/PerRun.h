#pragma once

#include <memory>
#include <utility>

namespace engine {

/// Destroys everything created for this run of the game, newest first. One process may run the game many times.
void EndRun();

/// Calls `end(what)` when the run ends.
void AtRunEnd(void (*end)(void*), void* what);

/// Base of classes with one instance per run of the game, created on first use and destroyed when the run ends.
template <class T>
class Singleton {
 public:
  Singleton(const Singleton&) = delete;
  Singleton& operator=(const Singleton&) = delete;

  static T& Instance() {
    if (!instance_) Make();
    return *instance_;
  }
  static bool HasInstance() { return instance_ != nullptr; }
  /// Destroys the instance early. The next call of Instance() creates a new one.
  static void DestroyInstance() { delete std::exchange(instance_, nullptr); }

 protected:
  Singleton() = default;
  ~Singleton() = default;

 private:
  static void Make() {
    instance_ = new T;
    AtRunEnd(
        [](void*) {
          delete instance_;
          instance_ = nullptr;
        },
        nullptr);
  }

  inline static T* instance_ = nullptr;
};

/// A static variable that starts afresh in each run of the game.
template <class T>
class PerRun {
 public:
  T& operator*() {
    if (!value_) {
      value_ = std::make_unique<T>();
      AtRunEnd([](void* self) { static_cast<PerRun*>(self)->value_.reset(); }, this);
    }
    return *value_;
  }
  T* operator->() { return &**this; }

 private:
  std::unique_ptr<T> value_;
};

}  // namespace engine
