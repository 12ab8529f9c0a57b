#pragma once

#include <utility>

#include "engine/base/Signal.h"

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

  void operator()(A... arguments) {
    owner_(arguments...);
    others_(arguments...);
  }

 private:
  Signal<A...> owner_, others_;
};

}  // namespace engine
