#include "builder/persons/Palette.h"

#include <array>
#include <cctype>
#include <cmath>
#include <cstdio>

namespace builder {

namespace {

using Rgb = std::array<double, 3>;

/// "#rrggbb" or "#rgb".
Rgb Parse(const std::string& colour) {
  const unsigned value = static_cast<unsigned>(std::stoul(colour.substr(1), nullptr, 16));
  if (colour.size() == 4) return {(value >> 8) * 17.0, (value >> 4 & 0xF) * 17.0, (value & 0xF) * 17.0};
  return {1.0 * (value >> 16), 1.0 * (value >> 8 & 0xFF), 1.0 * (value & 0xFF)};
}

std::string Mix(const std::string& from, const std::string& to, double part) {
  const Rgb a = Parse(from), b = Parse(to);
  const auto mix = [&](size_t i) { return static_cast<int>(std::nearbyint(a[i] + (b[i] - a[i]) * part)); };
  char text[16];
  std::snprintf(text, sizeof text, "#%02x%02x%02x", mix(0) & 0xFF, mix(1) & 0xFF, mix(2) & 0xFF);
  return text;
}

/// Deeper and fuller, never grey.
std::string Darker(const std::string& colour) {
  const Rgb c = Parse(colour);
  char text[16];
  const auto square = [&](size_t i) { return static_cast<int>(std::nearbyint(c[i] * c[i] / 255)) & 0xFF; };
  std::snprintf(text, sizeof text, "#%02x%02x%02x", square(0), square(1), square(2));
  return text;
}

}  // namespace

Palette Mixed(Palette given, const Json& rules) {
  for (auto& [mark, colour] : given) {
    if (!colour.starts_with('#')) colour.insert(0, "#");
  }
  for (const auto& [mark, rule] : rules.items()) {
    const auto base = given.find(rule[0]);
    if (given.contains(mark) || base == given.end()) continue;
    const std::string other = rule[1];
    const auto named = given.find(other);
    const std::string towards = other == "darker" ? Darker(base->second) : named == given.end() ? other : named->second;
    given[mark] = Mix(base->second, towards, rule[2]);
  }
  return given;
}

std::string Filled(std::string_view drawing, const Palette& palette) {
  std::string filled;
  filled.reserve(drawing.size() + 256);
  for (size_t mark = drawing.find('$'); mark != std::string_view::npos; mark = drawing.find('$')) {
    size_t end = mark + 1;
    while (end < drawing.size() && std::isalpha(static_cast<unsigned char>(drawing[end]))) ++end;
    const std::string name(drawing.substr(mark + 1, end - mark - 1));
    const auto colour = palette.find(name);
    if (colour == palette.end()) throw std::out_of_range(name);
    filled.append(drawing.substr(0, mark)).append(colour->second);
    drawing.remove_prefix(end);
  }
  return filled.append(drawing);
}

Palette Joined(const Palette& under, const Palette& over) {
  Palette joined = over;
  joined.insert(under.begin(), under.end());
  return joined;
}

}  // namespace builder
