#pragma once

#include <functional>
#include <memory>
#include <string>
#include <string_view>
#include <type_traits>
#include <utility>

#include "engine/base/links/Ref.h"

namespace engine {

template <class Signature>
class Delegate;
template <class>
inline constexpr bool kIsDelegate = false;
template <class Signature>
inline constexpr bool kIsDelegate<Delegate<Signature>> = true;

/// A callable that wraps an object and one of its methods, or any other function. Delegates made from the same object
/// and method are equal; one made from a function equals only its own copies. If the object is Referable, calls do
/// nothing once it is gone. A delegate can't wrap a delegate with other arguments, since two of those would never be
/// equal.
template <class R, class... A>
class Delegate<R(A...)> {
 public:
  Delegate() = default;
  Delegate(std::nullptr_t) {}
  template <class F>
  requires(!kIsDelegate<std::decay_t<F>> && std::is_invocable_r_v<R, F&, A...>) Delegate(F function)
      : free_(std::make_shared<std::function<R(A...)>>(std::move(function))) {}

  template <auto method, class T>
  static Delegate Of(T* object) {
    Delegate made;
    made.object_ = const_cast<std::remove_const_t<T>*>(object);
    made.call_ = [](void* self, A... arguments) -> R {
      return (static_cast<T*>(self)->*method)(std::forward<A>(arguments)...);
    };
    made.name_ = Written<method>;
    if constexpr (std::is_base_of_v<Referable, T>) {
      made.owner_ = Ref<Referable>(made.AsReferable(object));
      made.owned_ = true;
    }
    return made;
  }

  R operator()(A... arguments) const {
    if (free_) return (*free_)(std::forward<A>(arguments)...);
    if (!call_ || OwnerGone()) return R();
    return call_(object_, std::forward<A>(arguments)...);
  }

  explicit operator bool() const { return free_ || call_; }
  bool OwnerGone() const { return owned_ && !owner_; }
  /// "Class::Method" for a method, "function" for any other function, "none" if empty.
  std::string Name() const {
    if (!name_) return free_ ? "function" : "none";
    std::string_view all = name_();
    constexpr std::string_view kBefore = "method = &";
    all = all.substr(all.find(kBefore) + kBefore.size());
    all = all.substr(0, all.find_first_of(";]"));
    const size_t method = all.rfind("::");
    const size_t room = all.rfind("::", method - 1);
    return std::string(room == all.npos ? all : all.substr(room + 2));
  }

  friend bool operator==(const Delegate& a, const Delegate& b) {
    return a.object_ == b.object_ && a.call_ == b.call_ && a.free_ == b.free_;
  }

 private:
  /// Returns a text in which compilers write the method as "... method = &game::Class::Method ...".
  template <auto method>
  static std::string_view Written() {
    return __PRETTY_FUNCTION__;
  }
  template <class T>
  static Referable* AsReferable(T* object) {
    return const_cast<std::remove_const_t<T>*>(object);
  }

  void* object_ = nullptr;
  R (*call_)(void*, A...) = nullptr;
  std::string_view (*name_)() = nullptr;
  Ref<Referable> owner_;
  bool owned_ = false;
  std::shared_ptr<std::function<R(A...)>> free_;
};

template <class>
struct MethodOf;
template <class C, class R, class... A>
struct MethodOf<R (C::*)(A...)> {
  using Call = Delegate<R(A...)>;
};
template <class C, class R, class... A>
struct MethodOf<R (C::*)(A...) const> {
  using Call = Delegate<R(A...)>;
};

/// `On<&Screen::OnTap>(this)`: the method of that object as a delegate.
template <auto method, class T>
auto On(T* object) {
  return MethodOf<decltype(method)>::Call::template Of<method>(object);
}

}  // namespace engine
