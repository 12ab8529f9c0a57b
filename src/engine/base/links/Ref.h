#pragma once

#include <concepts>
#include <cstddef>
#include <functional>
#include <type_traits>
#include <utility>
#include <vector>

namespace engine {

/// Base of everything that a Ref may point to.
class Referable {
 public:
  Referable() = default;
  Referable(const Referable&) {}
  Referable& operator=(const Referable&) { return *this; }
  virtual ~Referable();

  /// True once every Ref to this object has become empty.
  bool Gone() const { return gone_; }

 protected:
  /// Empties every Ref to this object now, before its memory is freed.
  void ClearRefs();
  /// Empties them, but the object lives on, to be used for something else.
  void ForgetRefs();

 private:
  friend class RefBase;
  struct Anchor {
    Referable* target;
    int uses;
  };
  Anchor* anchor_ = nullptr;
  bool gone_ = false;
};

/// Records which Refs are copied during its lifetime. After a subtree was cloned, Redirect() makes the copied Refs
/// point into the new subtree.
class RefCopies {
 public:
  RefCopies();
  ~RefCopies();
  RefCopies(const RefCopies&) = delete;
  RefCopies& operator=(const RefCopies&) = delete;

  /// Points each copied Ref to `copyOf(target)`, or leaves it as it is if that returns nullptr.
  void Redirect(const std::function<Referable*(Referable*)>& copyOf);

 private:
  friend class RefBase;
  std::vector<class RefBase*> copied_;
  RefCopies* outer_;
};

class RefBase {
 public:
  RefBase() = default;
  explicit RefBase(Referable* target) { Hold(target); }
  RefBase(const RefBase& other);
  RefBase(RefBase&& other) noexcept;
  RefBase& operator=(const RefBase& other);
  RefBase& operator=(RefBase&& other) noexcept;
  ~RefBase();

 protected:
  Referable* Target() const { return anchor_ ? anchor_->target : nullptr; }

 private:
  friend class RefCopies;
  void Hold(Referable* target);
  void Release();

  Referable::Anchor* anchor_ = nullptr;
};

/// A weak reference to a Referable object. It becomes empty when the object is destroyed.
template <class T>
class Ref : public RefBase {
 public:
  Ref() = default;
  Ref(std::nullptr_t) {}
  Ref(T* target) : RefBase(ToBase(target)) {}
  Ref(T& target) : Ref(&target) {}

  T* Get() const {
    using Plain = std::remove_const_t<T>;
    Referable* target = Target();
    if constexpr (requires { static_cast<Plain*>(target); }) {
      return static_cast<Plain*>(target);
    } else {
      return dynamic_cast<Plain*>(target);
    }
  }
  T* operator->() const { return Get(); }
  T& operator*() const { return *Get(); }
  explicit operator bool() const { return Target() != nullptr; }
  friend bool operator==(const Ref& a, const Ref& b) { return a.Target() == b.Target(); }
  friend bool operator==(const Ref& a, const T* b) { return a.Get() == b; }

 private:
  static Referable* ToBase(T* target) { return const_cast<std::remove_const_t<T>*>(target); }
};

}  // namespace engine
