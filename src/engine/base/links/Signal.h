#pragma once

#include <algorithm>
#include <utility>
#include <vector>

#include "engine/base/links/Delegate.h"

namespace engine {

/// A list of listeners, called in the order in which they were added. Listeners may be added and removed during a call:
/// a removed one is not called any more, a new one is called from the next call on. Copying a signal does not copy its
/// listeners.
template <class... A>
class Signal {
 public:
  using Listener = Delegate<void(A...)>;

  Signal() = default;
  Signal(const Signal&) {}
  Signal& operator=(const Signal&) { return *this; }

  void Add(Listener listener) {
    // Forget listeners that are gone, or a signal that is hardly ever sent would collect them for hours.
    if (listeners_.size() == listeners_.capacity()) {
      Tidy();
      listeners_.reserve(2 * listeners_.size() + 1);
    }
    listeners_.push_back(std::move(listener));
  }
  void Remove(const Listener& listener) {
    const auto found = std::find(listeners_.begin(), listeners_.end(), listener);
    if (found == listeners_.end()) return;
    if (calling_ > 0) {
      *found = nullptr;
    } else {
      listeners_.erase(found);
    }
  }
  void Clear() {
    for (Listener& listener : listeners_) listener = nullptr;
    Tidy();
  }
  bool Empty() const {
    return std::none_of(listeners_.begin(), listeners_.end(), [](const Listener& one) { return bool(one); });
  }

  void operator()(A... arguments) {
    Calling calling{*this};
    for (size_t i = 0, end = listeners_.size(); i < end && i < listeners_.size(); ++i) {
      const Listener listener = listeners_[i];
      if (listener) listener(arguments...);
    }
  }

 private:
  struct Calling {
    explicit Calling(Signal& signal) : signal(signal) { ++signal.calling_; }
    ~Calling() {
      --signal.calling_;
      signal.Tidy();
    }
    Signal& signal;
  };
  void Tidy() {
    if (calling_ == 0) std::erase_if(listeners_, [](const Listener& one) { return !one || one.OwnerGone(); });
  }

  std::vector<Listener> listeners_;
  int calling_ = 0;
};

}  // namespace engine
