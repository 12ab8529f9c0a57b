#pragma once

#include <string>
#include <string_view>
#include <type_traits>
#include <utility>
#include <vector>

#include "engine/base/run/DateTime.h"
#include "engine/base/text/Numbers.h"
#include "engine/base/values/OrderedMap.h"

namespace game {

/// The properties of an analytics record by name, in the order in which they were added. All values are texts.
using Properties = engine::OrderedMap<std::string, std::string>;

/// Adds all of `more`, replacing values of the same name.
inline void AddAll(Properties& properties, Properties more) {
  for (auto& [key, value] : more) properties[key] = std::move(value);
}

/// Converts a value for analytics: numbers in the invariant format, enums and times to their number, bools to "True"
/// and "False".
inline std::string AsText(std::string_view text) {
  return std::string(text);
}
template <engine::Numeric T>
std::string AsText(T value) {
  return engine::ToText(value);
}
inline std::string AsText(engine::DateTime date) {
  return date.ToText("yyyy-MM-dd HH:mm:ss");
}

/// Joins what `textOf` returns for each value, with the separator in between.
template <class List, class F>
std::string Joined(const List& values, char separator, F textOf) {
  std::string text;
  bool first = true;
  for (const auto& value : values) {
    if (!std::exchange(first, false)) text += separator;
    text += textOf(value);
  }
  return text;
}
template <class T>
std::string AsText(const std::vector<T>& values) {
  return Joined(values, ',', [](const T& value) { return AsText(value); });
}

/// The number of a reason, scene or page, converted from an enum or an int.
struct Code {
  int value;

  constexpr Code(int value) : value(value) {}
  template <class T>
  requires std::is_enum_v<T>
  constexpr Code(T value) : value(static_cast<int>(value)) {}
};

}  // namespace game
