#pragma once

#include <cstdint>
#include <initializer_list>
#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <type_traits>
#include <typeinfo>
#include <utility>
#include <variant>
#include <vector>

namespace engine {

/// An argument of an event or a form: nothing, a bool, a whole number or enum, a float, a string or a shared object.
/// Reading it as another type gives nothing.
class Value {
 public:
  Value();
  Value(std::nullptr_t) : Value() {}
  Value(const Value& other);
  Value(Value&& other) noexcept;
  Value& operator=(const Value& other);
  Value& operator=(Value&& other) noexcept;
  ~Value();
  Value(std::string text);
  Value(std::string_view text) : Value(std::string(text)) {}
  Value(const char* text) : Value(std::string(text)) {}
  template <class T>
  requires std::is_arithmetic_v<T> Value(T number) {
    if constexpr (std::is_same_v<T, bool>) {
      Hold(number);
    } else if constexpr (std::is_integral_v<T>) {
      Hold(static_cast<int64_t>(number));
    } else {
      Hold(static_cast<double>(number));
    }
  }
  template <class T>
  requires std::is_enum_v<T> Value(T choice) : Value(static_cast<int64_t>(choice)) {}
  template <class T>
  Value(std::shared_ptr<T> object) {
    if (object) Hold({&typeid(T), std::const_pointer_cast<std::remove_const_t<T>>(std::move(object))});
  }

  bool None() const { return held_.index() == 0; }

  /// Reads a bool, number, enum or std::string. A whole number can also be read as a float.
  template <class T>
  std::optional<T> Get() const {
    if constexpr (std::is_same_v<T, bool> || std::is_same_v<T, std::string>) {
      const T* held = std::get_if<T>(&held_);
      return held ? std::optional<T>(*held) : std::nullopt;
    } else {
      const int64_t* whole = std::get_if<int64_t>(&held_);
      if (whole) return static_cast<T>(*whole);
      if constexpr (std::is_floating_point_v<T>) {
        if (const double* number = std::get_if<double>(&held_)) return static_cast<T>(*number);
      }
      return std::nullopt;
    }
  }

  /// Returns the object only if it was stored as exactly this type, not as a base or derived class.
  template <class T>
  std::shared_ptr<T> Object() const {
    const Shared* held = std::get_if<Shared>(&held_);
    if (!held || *held->type != typeid(T)) return nullptr;
    return std::static_pointer_cast<T>(held->object);
  }

  /// Two objects are equal only if they are the same instance.
  friend bool operator==(const Value& a, const Value& b);

 private:
  struct Shared {
    const std::type_info* type;
    std::shared_ptr<void> object;
    friend bool operator==(const Shared& a, const Shared& b) { return a.object == b.object; }
  };
  void Hold(bool value);
  void Hold(int64_t value);
  void Hold(double value);
  void Hold(Shared value);

  std::variant<std::monostate, bool, int64_t, double, std::string, Shared> held_;
};

/// The arguments of an event or a form, by position. All listeners of an event share them and may change them.
class Args {
 public:
  Args() = default;
  Args(std::initializer_list<Value> values) : values_(values) {}

  int Count() const { return static_cast<int>(values_.size()); }
  /// Returns an empty value if there is no such position.
  const Value& operator[](int index) const {
    static const Value none;
    return index >= 0 && index < Count() ? values_[index] : none;
  }
  template <class T>
  std::optional<T> Get(int index) const {
    return (*this)[index].Get<T>();
  }
  template <class T>
  T Get(int index, T otherwise) const {
    return (*this)[index].Get<T>().value_or(std::move(otherwise));
  }
  template <class T>
  std::shared_ptr<T> Object(int index) const {
    return (*this)[index].Object<T>();
  }

  void Add(Value value) { values_.push_back(std::move(value)); }
  void Set(int index, Value value) {
    if (index >= Count()) values_.resize(index + 1);
    values_[index] = std::move(value);
  }

 private:
  std::vector<Value> values_;
};

}  // namespace engine
