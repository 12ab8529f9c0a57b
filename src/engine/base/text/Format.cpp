#include "engine/base/text/Format.h"

#include <algorithm>
#include <charconv>
#include <cmath>
#include <optional>

#include "engine/base/text/Numbers.h"

namespace engine {
namespace {

constexpr int kMaxDigits = 30;

struct NumberFormat {
  int digits = 1, decimals = 0;
};

std::optional<NumberFormat> ParseNumberFormat(std::string_view form) {
  const auto count = [&](int otherwise) -> std::optional<int> {
    const auto number = form.size() == 1 ? otherwise : TryParse<int>(form.substr(1));
    return number && *number >= 0 && *number <= kMaxDigits ? number : std::nullopt;
  };
  if (form[0] == 'D' || form[0] == 'd') {
    const auto digits = count(1);
    return digits ? std::optional(NumberFormat{*digits, 0}) : std::nullopt;
  }
  if (form[0] == 'F' || form[0] == 'f') {
    const auto decimals = count(2);
    return decimals ? std::optional(NumberFormat{1, *decimals}) : std::nullopt;
  }
  const size_t point = std::min(form.find('.'), form.size()), decimals = form.size() - std::min(point + 1, form.size());
  const bool zeros = std::count(form.begin(), form.end(), '0') == static_cast<ptrdiff_t>(point + decimals);
  if (!zeros || point == 0 || form.size() > kMaxDigits) return std::nullopt;
  return NumberFormat{static_cast<int>(point), static_cast<int>(decimals)};
}

template <class T>
void AppendFormatted(std::string& text, T number, NumberFormat form) {
  char buffer[400];
  char* end;
  if constexpr (std::is_integral_v<T>) {
    end = std::to_chars(buffer, buffer + sizeof buffer, number).ptr;
  } else {
    end = std::to_chars(buffer, buffer + sizeof buffer, number, std::chars_format::fixed, form.decimals).ptr;
  }
  std::string_view digits(buffer, end);
  const bool negative = digits[0] == '-';
  if (negative) digits.remove_prefix(1);
  if (negative && digits.find_first_not_of("0.") != digits.npos) text += '-';
  const size_t whole = std::min(digits.find('.'), digits.size());
  if (whole < static_cast<size_t>(form.digits)) text.append(form.digits - whole, '0');
  text += digits;
  if (std::is_integral_v<T> && form.decimals > 0) text.append(1, '.').append(form.decimals, '0');
}

// A placeholder such as "{12:form}" at the front of a text: its number, its form, and its length in characters.
struct Place {
  size_t number;
  std::string_view form;
  size_t length;
};

std::optional<Place> ReadPlace(std::string_view text) {
  const size_t end = text.find('}');
  if (end == text.npos) return std::nullopt;
  const std::string_view inside = text.substr(1, end - 1);
  const size_t colon = std::min(inside.find(':'), inside.size());
  size_t number = 0;
  const auto [last, error] = std::from_chars(inside.data(), inside.data() + colon, number);
  if (error != std::errc() || last != inside.data() + colon) return std::nullopt;
  return Place{number, inside.substr(std::min(colon + 1, inside.size())), end + 1};
}

}  // namespace

bool FormatArgument::AppendTo(std::string& text, std::string_view form) const {
  return std::visit(
      [&](const auto& held) {
        using T = std::decay_t<decltype(held)>;
        if constexpr (std::is_same_v<T, std::string_view>) {
          text += held;
        } else if constexpr (std::is_same_v<T, DateTime>) {
          text += form.empty() ? held.ToIso() : held.ToText(form);
        } else if constexpr (std::is_same_v<T, bool>) {
          text += ToText(held);
        } else if (form.empty()) {
          AppendNumber(text, held);
        } else {
          const auto numberForm = ParseNumberFormat(form);
          if (!numberForm) return false;
          AppendFormatted(text, held, *numberForm);
        }
        return true;
      },
      held_);
}

std::string FormatList(std::string_view pattern, std::span<const FormatArgument> arguments) {
  std::string text;
  for (;;) {
    const size_t brace = std::min(pattern.find('{'), pattern.size());
    text += pattern.substr(0, brace);
    pattern.remove_prefix(brace);
    if (pattern.empty()) return text;
    const auto place = ReadPlace(pattern);
    const bool filled =
        place && place->number < arguments.size() && arguments[place->number].AppendTo(text, place->form);
    if (!filled) text += '{';
    pattern.remove_prefix(filled ? place->length : 1);
  }
}

}  // namespace engine
