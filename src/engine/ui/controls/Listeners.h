#pragma once

#include <exception>
#include <utility>

#include "engine/base/links/Signal.h"

namespace engine {

/// Who hears a control: one listener of its owner, which the next one replaces, and those of others, which stay. A copy
/// has none.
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

  /// The others are told also when the owner throws.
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
