#pragma once

#include <cstddef>
#include <cstdint>
#include <initializer_list>
#include <stdexcept>
#include <string>
#include <string_view>
#include <type_traits>
#include <utility>
#include <variant>
#include <vector>

namespace engine {

/// Thrown for a text that is not valid JSON and for a value of the wrong type. Its message never quotes the text.
struct JsonError : std::runtime_error {
  explicit JsonError(const std::string& reason) : std::runtime_error(reason), reason(reason) {}
  JsonError(const std::string& reason, int line, int column);
  std::string reason;        ///< the message without line and column
  int line = 0, column = 0;  ///< counted from 1; 0 if the error is not in a text
};

/// Appends the text in quotes. Invalid UTF-8 is replaced, because it would make the whole output unreadable.
void AppendQuoted(std::string& to, std::string_view text);

/// Any JSON value. Objects keep the order of their members. A value can act as a list or a map, so its methods are
/// named like those of the standard library.
class Json {
 public:
  /// Types to which a value converts implicitly. Views and characters are left out, since a std::string can be made
  /// from those too.
  template <class T>
  static constexpr bool kHolds = (std::is_arithmetic_v<T> && !std::is_same_v<T, char>) || requires(T& all) {
    all.clear();
  };

  using iterator = std::vector<Json>::iterator;
  using const_iterator = std::vector<Json>::const_iterator;

  Json(std::nullptr_t = nullptr);
  Json(const Json& other);
  Json(Json&& other) noexcept;
  Json& operator=(const Json& other);
  Json& operator=(Json&& other) noexcept;
  ~Json();
  Json(bool value);
  template <class T>
  requires(std::is_arithmetic_v<T> || std::is_enum_v<T>) Json(T value) {
    if constexpr (std::is_floating_point_v<T>) {
      Hold(static_cast<double>(value));
    } else if constexpr (std::is_same_v<T, uint64_t>) {
      Hold(value);
    } else {
      Hold(static_cast<int64_t>(value));
    }
  }
  Json(std::string value);
  Json(std::string_view value);
  Json(const char* value);
  Json(std::vector<Json> values);
  template <class T>
  Json(const std::vector<T>& values) : Json(std::vector<Json>(values.begin(), values.end())) {}
  /// Creates an object from any map with string keys.
  template <class T>
  requires requires { typename T::mapped_type; }
  Json(const T& map) : Json(object()) {
    for (const auto& [name, value] : map) Add(name, value);
  }
  /// Creates an object if every value is a pair that begins with a string, otherwise a list.
  Json(std::initializer_list<Json> values);

  static Json array(std::initializer_list<Json> values = {});
  static Json object();
  /// Throws a JsonError if the text is not valid. With `lineName`, each object gets a member of that name with its line
  /// number.
  static Json parse(std::string_view text, const char* lineName = nullptr);
  /// Returns the value as JSON without spaces.
  std::string dump() const;

  bool is_null() const { return std::holds_alternative<std::monostate>(held_); }
  bool is_boolean() const { return std::holds_alternative<bool>(held_); }
  bool is_string() const { return std::holds_alternative<std::string>(held_); }
  bool is_array() const { return std::holds_alternative<std::vector<Json>>(held_); }
  bool is_object() const { return std::holds_alternative<Members>(held_); }
  bool is_number_float() const { return std::holds_alternative<double>(held_); }
  /// True for a whole number that is too large for int64_t.
  bool is_number_unsigned() const { return std::holds_alternative<uint64_t>(held_); }
  bool is_number() const { return is_number_float() || is_number_unsigned() || std::holds_alternative<int64_t>(held_); }

  /// Throws a JsonError if the value has another type. Any number converts to any type of number.
  template <class T>
  T get() const {
    if constexpr (std::is_same_v<T, Json>) {
      return *this;
    } else if constexpr (std::is_same_v<T, bool>) {
      return Boolean();
    } else if constexpr (std::is_floating_point_v<T>) {
      return static_cast<T>(Number());
    } else if constexpr (std::is_arithmetic_v<T> || std::is_enum_v<T>) {
      return static_cast<T>(Integer());
    } else if constexpr (std::is_same_v<T, std::string>) {
      return text();
    } else if constexpr (requires { typename T::mapped_type; }) {
      T members;
      for (const auto& [name, value] : items()) members.emplace(name, value.template get<typename T::mapped_type>());
      return members;
    } else if constexpr (requires { typename T::first_type; }) {
      return {at(0).get<typename T::first_type>(), at(1).get<typename T::second_type>()};
    } else {
      T values;
      for (const Json& value : List()) values.push_back(value.get<typename T::value_type>());
      return values;
    }
  }
  template <class T>
  requires(kHolds<T>) operator T() const { return get<T>(); }
  const std::string& text() const;

  // Lists and objects. A null value turns into whichever a call needs.

  size_t size() const { return Values().size(); }
  bool empty() const { return Values().empty(); }
  iterator begin() { return Values().begin(); }
  iterator end() { return Values().end(); }
  const_iterator begin() const { return Values().begin(); }
  const_iterator end() const { return Values().end(); }
  Json& front() { return Values().front(); }
  Json& back() { return Values().back(); }
  const Json& front() const { return Values().front(); }
  const Json& back() const { return Values().back(); }
  void push_back(Json value);

  /// Throws a JsonError if there is no such element.
  const Json& at(size_t index) const;
  const Json& at(std::string_view name) const;
  Json& at(std::string_view name) { return const_cast<Json&>(std::as_const(*this).at(name)); }
  template <class T>
  requires std::is_integral_v<T>
  const Json& operator[](T place) const { return at(static_cast<size_t>(place)); }
  template <class T>
  requires std::is_integral_v<T> Json& operator[](T place) { return const_cast<Json&>(at(static_cast<size_t>(place))); }
  const Json& operator[](std::string_view name) const { return at(name); }
  const Json& operator[](const char* name) const { return at(std::string_view(name)); }
  /// Adds the member if it doesn't exist.
  Json& operator[](std::string_view name);
  Json& operator[](const char* name) { return (*this)[std::string_view(name)]; }

  iterator find(std::string_view name);
  const_iterator find(std::string_view name) const { return const_cast<Json*>(this)->find(name); }
  bool contains(std::string_view name) const { return find(name) != end(); }
  void erase(std::string_view name);
  /// Copies all members of the other object into this one.
  void update(const Json& other);
  /// Returns the member, or `otherwise` if it doesn't exist.
  template <class T>
  T value(std::string_view name, const T& otherwise) const {
    const auto member = find(name);
    return member == end() ? otherwise : member->get<T>();
  }
  std::string value(std::string_view name, const char* otherwise) const { return value(name, std::string(otherwise)); }

  /// Names and values of an object: `for (const auto& [name, value] : json.items())`.
  std::vector<std::pair<const std::string&, const Json&>> items() const;

  /// Numbers are compared by value, whatever their type.
  friend bool operator==(const Json& a, const Json& b);

 private:
  struct Members {
    std::vector<std::string> names;
    std::vector<Json> values;
  };

  // Everything that copies, moves or fills a value is defined in the source file. Most of the game includes this
  // header, and the compiler would otherwise generate that code each time.
  void Hold(double value);
  void Hold(int64_t value);
  void Hold(uint64_t value);
  /// Adds a member to an object that doesn't have it yet.
  void Add(std::string name, Json value);
  std::vector<Json>& Values();
  const std::vector<Json>& Values() const { return const_cast<Json*>(this)->Values(); }
  const std::vector<Json>& List() const;
  bool Boolean() const;
  double Number() const;
  int64_t Integer() const;

  std::variant<std::monostate, bool, int64_t, uint64_t, double, std::string, std::vector<Json>, Members> held_;
};

}  // namespace engine
