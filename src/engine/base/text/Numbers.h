#pragma once

#include <charconv>
#include <chrono>
#include <concepts>
#include <limits>
#include <optional>
#include <stdexcept>
#include <string>
#include <string_view>
#include <type_traits>

#include "engine/base/text/Text.h"

namespace engine {

/// Appends the shortest text that reads back as the same number, without an exponent below 1E+15.
void AppendNumber(std::string& to, double value);
void AppendNumber(std::string& to, float value);

template <std::integral T>
void AppendNumber(std::string& to, T value) {
  char digits[std::numeric_limits<T>::digits10 + 3];
  to.append(digits, std::to_chars(digits, digits + sizeof digits, value).ptr);
}

template <class T>
inline constexpr bool kIsTimePoint = false;
template <class Clock, class Duration>
inline constexpr bool kIsTimePoint<std::chrono::time_point<Clock, Duration>> = true;

/// Numbers, and what is saved as one: enums, and points in time such as std::chrono::sys_seconds.
template <class T>
concept Numeric = std::is_arithmetic_v<T> || std::is_enum_v<T> || kIsTimePoint<T>;

template <Numeric T>
constexpr auto NumberOf(T value) {
  if constexpr (std::is_enum_v<T>) {
    return static_cast<std::underlying_type_t<T>>(value);
  } else if constexpr (kIsTimePoint<T>) {
    return value.time_since_epoch().count();
  } else {
    return value;
  }
}
template <Numeric T>
constexpr T FromNumber(decltype(NumberOf(T())) number) {
  if constexpr (kIsTimePoint<T>) {
    return T(typename T::duration(number));
  } else {
    return static_cast<T>(number);
  }
}

/// Converts a number, or a bool to "True" or "False", whatever the computer's language.
template <Numeric T>
std::string ToText(T value) {
  if constexpr (std::is_same_v<T, bool>) {
    return value ? "True" : "False";
  } else {
    std::string text;
    AppendNumber(text, NumberOf(value));
    return text;
  }
}

/// Parses a number or a bool, with optional spaces around it. Returns nullopt for any other text.
template <Numeric T>
std::optional<T> TryParse(std::string_view text) {
  text = Trim(text);
  if constexpr (!std::is_arithmetic_v<T>) {
    const auto number = TryParse<decltype(NumberOf(T()))>(text);
    return number ? std::optional<T>(FromNumber<T>(*number)) : std::nullopt;
  } else if constexpr (std::is_same_v<T, bool>) {
    const std::string word = Lower(text);
    if (word != "true" && word != "false") return std::nullopt;
    return word == "true";
  } else {
    if (text.size() > 1 && text[0] == '+' && text[1] != '-') text.remove_prefix(1);
    T value{};
    const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), value);
    if (error != std::errc() || end != text.data() + text.size()) return std::nullopt;
    return value;
  }
}

template <class T>
T ParseOr(std::string_view text, T otherwise) {
  return TryParse<T>(text).value_or(otherwise);
}

/// Like TryParse(), but throws std::invalid_argument instead of returning nullopt.
template <class T>
T Parse(std::string_view text) {
  if (const std::optional<T> value = TryParse<T>(text)) return *value;
  const char* kind = std::is_same_v<T, bool>       ? "\" is neither true nor false"
                     : std::is_floating_point_v<T> ? "\" is not a number"
                                                   : "\" is not a whole number that fits";
  throw std::invalid_argument('"' + std::string(text) + kind);
}

}  // namespace engine
