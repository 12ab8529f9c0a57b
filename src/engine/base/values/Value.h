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

/// What events and forms carry: nothing, a bool, a whole number (any enum too), a float, a text or a shared object.
/// Whoever asks for another kind gets none.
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

  /// For bool, numbers, enums and std::string. A whole number also reads as a float.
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

  /// Only an object that was put in as exactly this type; a relative does not count.
  template <class T>
  std::shared_ptr<T> Object() const {
    const Shared* held = std::get_if<Shared>(&held_);
    if (!held || *held->type != typeid(T)) return nullptr;
    return std::static_pointer_cast<T>(held->object);
  }

  /// Objects are equal when they are the same one.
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

/// The values of one event or one form, by place. All listeners of an event share and may change them.
class Args {
 public:
  Args() = default;
  Args(std::initializer_list<Value> values) : values_(values) {}

  int Count() const { return static_cast<int>(values_.size()); }
  /// None where there is no such place.
  const Value& operator[](int place) const {
    static const Value none;
    return place >= 0 && place < Count() ? values_[place] : none;
  }
  template <class T>
  std::optional<T> Get(int place) const {
    return (*this)[place].Get<T>();
  }
  template <class T>
  T Get(int place, T otherwise) const {
    return (*this)[place].Get<T>().value_or(std::move(otherwise));
  }
  template <class T>
  std::shared_ptr<T> Object(int place) const {
    return (*this)[place].Object<T>();
  }

  void Add(Value value) { values_.push_back(std::move(value)); }
  void Set(int place, Value value) {
    if (place >= Count()) values_.resize(place + 1);
    values_[place] = std::move(value);
  }

 private:
  std::vector<Value> values_;
};

}  // namespace engine
