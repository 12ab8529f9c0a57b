#pragma once

#include <memory>
#include <utility>

namespace engine {

/// Ends everything that was made for this run of the game, last made first. A process may run the game many times.
void EndRun();

/// Calls `end(what)` when the run ends.
void AtRunEnd(void (*end)(void*), void* what);

/// Base of whatever exists once per run: made on first use, ended with the run.
template <class T>
class Singleton {
 public:
  Singleton(const Singleton&) = delete;
  Singleton& operator=(const Singleton&) = delete;

  static T& Instance() {
    if (!instance_) Make();
    return *instance_;
  }
  static bool Exists() { return instance_ != nullptr; }
  /// Ends it before its run: whoever asks next gets a new one.
  static void Forget() { delete std::exchange(instance_, nullptr); }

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

/// A static value that begins anew with each run.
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
