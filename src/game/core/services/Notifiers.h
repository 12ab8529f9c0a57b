#pragma once

// Nothing in the game uses this yet.

#include <algorithm>
#include <map>
#include <string>
#include <utility>
#include <vector>

#include "engine/base/links/Delegate.h"
#include "engine/base/values/Value.h"

namespace game {

/// Calls handlers by the name of an event, in the order in which they were added. `T` is the type of the sender.
template <class T>
class TEventDispatcher {
 public:
  using Handler = engine::Delegate<void(T, engine::Args&)>;

  /// Adding a handler twice lets it be called twice.
  void AddEventListener(const std::string& eventID, Handler handler) {
    handlers_[eventID].push_back(std::move(handler));
  }
  /// Removes the handler that was added last, if there are several equal ones.
  void RemoveEventListener(const std::string& eventID, const Handler& handler) {
    const auto found = handlers_.find(eventID);
    if (found == handlers_.end()) return;
    std::vector<Handler>& all = found->second;
    const auto last = std::find(all.rbegin(), all.rend(), handler);
    if (last != all.rend()) all.erase(std::next(last).base());
    if (all.empty()) handlers_.erase(found);
  }
  void DispatchEvent(const std::string& eventID, T dispatcher, engine::Args args = {}) const {
    const auto found = handlers_.find(eventID);
    if (found == handlers_.end()) return;
    for (const Handler& handler : std::vector<Handler>(found->second)) handler(dispatcher, args);
  }
  void Dispose() { handlers_.clear(); }

 private:
  std::map<std::string, std::vector<Handler>> handlers_;
};

/// A value that tells its listeners when it has changed.
template <class T>
class TSimpleNotifier {
 public:
  /// Receives the new value and the one before it.
  using Handler = engine::Delegate<void(const T&, const T&)>;

  TSimpleNotifier() = default;
  explicit TSimpleNotifier(T defaultValue) : value_(std::move(defaultValue)) {}

  const T& Value() const { return value_; }
  const T& LastValue() const { return lastValue_; }
  /// Calls nobody if the value is the same as before.
  void SetValue(T value) {
    if (value_ == value) return;
    lastValue_ = std::exchange(value_, std::move(value));
    for (const Handler& handler : std::vector<Handler>(handlers_)) handler(value_, lastValue_);
  }

  /// Also calls the handler at once.
  void AddEventListener(Handler handler) {
    handlers_.push_back(handler);
    handler(value_, lastValue_);
  }
  void RemoveEventListener(const Handler& handler) {
    const auto last = std::find(handlers_.rbegin(), handlers_.rend(), handler);
    if (last != handlers_.rend()) handlers_.erase(std::next(last).base());
  }
  void RemoveAllEventListener() { handlers_.clear(); }

 private:
  T lastValue_{}, value_{};
  std::vector<Handler> handlers_;
};

}  // namespace game
