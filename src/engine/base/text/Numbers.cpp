#include "engine/base/text/Numbers.h"

#include <algorithm>

namespace engine {

void AppendNumber(std::string& to, double value) {
  constexpr double kFirstWithExponent = 1e15;
  if (!std::isfinite(value)) {
    to += std::isnan(value) ? "NaN" : value > 0 ? "Infinity" : "-Infinity";
    return;
  }
  if (value == 0) value = 0;  // turns -0 into 0
  const bool plain = std::abs(value) < kFirstWithExponent;
  char text[400];
  char* end =
      std::to_chars(text, std::end(text), value, plain ? std::chars_format::fixed : std::chars_format::scientific).ptr;
  if (!plain) *std::find(text, end, 'e') = 'E';
  to.append(text, end);
}

void AppendNumber(std::string& to, float value) {
  if (!std::isfinite(value)) return AppendNumber(to, double{value});
  // Write only the digits that identify this float: 0.1f as 0.1, though as a double it is 0.10000000149011612.
  char digits[32];
  const char* end = std::to_chars(digits, std::end(digits), value).ptr;
  double same = 0;
  std::from_chars(digits, end, same);
  AppendNumber(to, same);
}

}  // namespace engine
