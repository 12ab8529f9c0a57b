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

  /// True from the moment on at which every Ref to this reads as none.
  bool Gone() const { return gone_; }

 protected:
  /// Ends all references now, before the memory goes.
  void LeaveRefs();

 private:
  friend class RefBase;
  struct Anchor {
    Referable* target;
    int uses;
  };
  Anchor* anchor_ = nullptr;
  bool gone_ = false;
};

/// While one lives, Refs that are copied are noted, so that a copied subtree can point to its own parts.
class RefCopies {
 public:
  RefCopies();
  ~RefCopies();
  RefCopies(const RefCopies&) = delete;
  RefCopies& operator=(const RefCopies&) = delete;

  /// Points every copied Ref to what `copyOf` answers for its target; none keeps the target.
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

/// A reference to an object that may end at any time; it then reads as none.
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
