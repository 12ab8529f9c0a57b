/*
 * A colour value with constexpr arithmetic and a parser for its hexadecimal form. Nothing is
 * clamped, so results can leave the range 0 to 1.
 */
#pragma once

#include <cstdint>
#include <optional>
#include <string_view>

namespace engine {

/// Red, green, blue and alpha from 0 to 1. The colour is not premultiplied by alpha.
struct Colour {
  float r = 1, g = 1, b = 1, a = 1;

  constexpr Colour WithAlpha(float alpha) const { return {r, g, b, alpha}; }
  // Scales the present alpha, while WithAlpha() replaces it: 0.5 faded by 0.5 is 0.25.
  constexpr Colour Faded(float by) const { return {r, g, b, a * by}; }
  friend constexpr Colour operator*(Colour x, Colour y) { return {x.r * y.r, x.g * y.g, x.b * y.b, x.a * y.a}; }
  friend constexpr bool operator==(Colour, Colour) = default;

  /// Parses "#RRGGBB" or "#RRGGBBAA". Returns nullopt for anything else.
  static constexpr std::optional<Colour> Parse(std::string_view text) {
    if ((text.size() != 7 && text.size() != 9) || text[0] != '#') return std::nullopt;
    uint32_t value = 0;
    for (const char c : text.substr(1)) {
      const int digit = c >= '0' && c <= '9'   ? c - '0'
                        : c >= 'a' && c <= 'f' ? c - 'a' + 10
                        : c >= 'A' && c <= 'F' ? c - 'A' + 10
                                               : -1;
      if (digit < 0) return std::nullopt;
      value = value << 4 | static_cast<uint32_t>(digit);
    }
    // Six digits get an opaque alpha, so both forms have red in the top byte: "#FF8000" becomes
    // 0xFF8000FF.
    if (text.size() == 7) value = value << 8 | 0xFF;
    const auto part = [value](int shift) { return static_cast<float>(value >> shift & 0xFF) / 255.0f; };
    return Colour{part(24), part(16), part(8), part(0)};
  }
};

constexpr Colour kWhite{}, kClear{0, 0, 0, 0};

// A `part` of 0 gives `from`. Alpha is mixed like the other channels, so halfway from kWhite to
// kClear is 0.5 in all four, a grey and not a fainter white.
constexpr Colour Mix(Colour from, Colour to, float part) {
  const auto mix = [part](float a, float b) { return a + (b - a) * part; };
  return {mix(from.r, to.r), mix(from.g, to.g), mix(from.b, to.b), mix(from.a, to.a)};
}

}  // namespace engine
