#pragma once

#include <exception>
#include <utility>

#include "engine/base/links/Signal.h"

namespace engine {

/// The listeners of a control: one of its owner, which each call of Set() replaces, and any number of others. A copy
/// starts without listeners.
template <class... A>
class Listeners {
 public:
  using Listener = Delegate<void(A...)>;

  void Set(Listener listener) {
    owner_.Clear();
    if (listener) owner_.Add(std::move(listener));
  }
  void Add(Listener listener) { others_.Add(std::move(listener)); }
  void Remove(const Listener& listener) { others_.Remove(listener); }

  /// The others are called even if the owner's listener throws.
  void operator()(A... arguments) {
    std::exception_ptr thrown;
    try {
      owner_(arguments...);
    } catch (...) {
      thrown = std::current_exception();
    }
    others_(arguments...);
    if (thrown) std::rethrow_exception(thrown);
  }

 private:
  Signal<A...> owner_, others_;
};

}  // namespace engine
