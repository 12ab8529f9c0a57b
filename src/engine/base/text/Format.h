#pragma once

#include <array>
#include <span>
#include <string>
#include <string_view>
#include <type_traits>
#include <variant>

#include "engine/base/run/DateTime.h"

namespace engine {

/// One argument of Format(). It refers to the text it is made from, so it must not outlive the call.
class FormatArgument {
 public:
  FormatArgument() = default;
  FormatArgument(std::string_view text) : held_(text) {}
  FormatArgument(const std::string& text) : held_(std::string_view(text)) {}
  FormatArgument(const char* text) : held_(std::string_view(text)) {}
  FormatArgument(DateTime date) : held_(date) {}
  template <class T>
  requires std::is_arithmetic_v<T> FormatArgument(T number) {
    if constexpr (std::is_floating_point_v<T> || std::is_same_v<T, bool>) {
      held_ = number;
    } else {
      held_ = static_cast<int64_t>(number);
    }
  }
  template <class T>
  requires std::is_enum_v<T> FormatArgument(T choice) : held_(static_cast<int64_t>(choice)) {}

  /// Appends the argument in that form. Returns false, and appends nothing, if the form is unknown.
  bool AppendTo(std::string& text, std::string_view form) const;

 private:
  std::variant<std::string_view, bool, int64_t, float, double, DateTime> held_;
};

std::string FormatList(std::string_view pattern, std::span<const FormatArgument> arguments);

/// Replaces numbered placeholders by arguments: `Format("{1} of {0}", 5, 2)` is "2 of 5". A placeholder can ask for a
/// form: {0:00} or {0:D2} for at least two digits, {0:F2} or {0:0.00} for two decimals, {0:yyyy-MM-dd} for a date.
/// Never fails, because patterns come from data: a placeholder without an argument and all other braces stay as
/// written.
template <class... A>
std::string Format(std::string_view pattern, const A&... arguments) {
  const std::array<FormatArgument, sizeof...(A)> list{FormatArgument(arguments)...};
  return FormatList(pattern, list);
}

}  // namespace engine
