/*
 * Computes the colours of drawings that are handled as text. Colours are stored as hex text and
 * become three numbers from 0 to 255 only for arithmetic. Mixed and Joined prepare a palette, from
 * which Filled replaces the marks; Dye instead changes colours that are written out in a drawing
 * and leaves marks alone.
 */
#include "builder/persons/Palette.h"

#include <algorithm>
#include <array>
#include <cctype>
#include <cmath>
#include <cstdio>
#include <optional>
#include <regex>

namespace builder {

namespace {

using Rgb = std::array<double, 3>;

// "#rrggbb" or "#rgb".
Rgb Parse(const std::string& colour) {
  const unsigned value = static_cast<unsigned>(std::stoul(colour.substr(1), nullptr, 16));
  // In the short form each digit stands for itself twice, which is a factor of 17: in "#f80", f
  // becomes 255 and 8 becomes 136.
  if (colour.size() == 4) return {(value >> 8) * 17.0, (value >> 4 & 0xF) * 17.0, (value & 0xF) * 17.0};
  return {1.0 * (value >> 16), 1.0 * (value >> 8 & 0xFF), 1.0 * (value & 0xFF)};
}

// Expects parts from 0 to 255: the mask keeps each one to two digits but does not clamp.
std::string ToText(const Rgb& colour) {
  const auto part = [&](size_t i) { return static_cast<int>(std::nearbyint(colour[i])) & 0xFF; };
  char text[16];
  std::snprintf(text, sizeof text, "#%02x%02x%02x", part(0), part(1), part(2));
  return text;
}

std::string Mix(const std::string& from, const std::string& to, double part) {
  const Rgb a = Parse(from), b = Parse(to);
  return ToText({a[0] + (b[0] - a[0]) * part, a[1] + (b[1] - a[1]) * part, a[2] + (b[2] - a[2]) * part});
}

// Makes a colour deeper and richer without greying it.
std::string Darker(const std::string& colour) {
  // Multiplies each part by itself as a share of 255, so 255 stays and 128 becomes 64. Weak parts
  // fall faster than strong ones.
  const Rgb c = Parse(colour);
  return ToText({c[0] * c[0] / 255, c[1] * c[1] / 255, c[2] * c[2] / 255});
}

// Returns the hue from 0 to 6, or nullopt for greys.
std::optional<double> HueOf(const Rgb& c) {
  const auto [low, high] = std::minmax({c[0], c[1], c[2]});
  const double span = high - low;
  if (span == 0) return std::nullopt;
  if (high == c[0]) return (c[1] - c[2]) / span;
  return high == c[1] ? 2 + (c[2] - c[0]) / span : 4 + (c[0] - c[1]) / span;
}

// fmod keeps the sign of its input, so 6 is added before the second one: -1 becomes 5.
double Around(double hue) {
  return std::fmod(std::fmod(hue, 6) + 6, 6);
}

}  // namespace

std::string Dye::operator()(const std::string& colour) const {
  constexpr double kSimilarHue = 0.75;
  const Rgb c = Parse(colour);
  const std::optional<double> hue = HueOf(c), own = HueOf(Parse(cloth));
  // Adding 3 before and taking it off after the wrap gives the shorter way around the wheel. Hues
  // 5.8 and 0.2 are 0.4 apart, not 5.6, so they count as similar.
  if (!hue || !own || std::abs(Around(*hue - *own + 3) - 3) > kSimilarHue) return colour;
  const auto [least, most] = std::minmax({c[0], c[1], c[2]});
  // The span shrinks or grows around the middle of the weakest and strongest part, which keeps the
  // lightness. Parts 40 and 200 at saturation 0.5 become 80 and 160.
  const double span = (most - least) * saturation, low = (least + most - span) / 2;
  // Each part peaks at its own place on the wheel, which the offsets 0, 4 and 2 set for red, green
  // and blue. The wheel has six steps, hence turn / 60.
  const auto part = [&](double from) {
    return low + span * std::clamp(std::abs(Around(*hue + turn / 60 + from) - 3) - 1, 0.0, 1.0);
  };
  return ToText({part(0), part(4), part(2)});
}

std::string Dye::Drawing(const std::string& drawing) const {
  static const std::regex kColour("([a-z]+=\")(#[0-9a-fA-F]{6}|#[0-9a-fA-F]{3})\"");
  std::string dyed;
  auto rest = drawing.cbegin();
  for (std::sregex_iterator found(drawing.begin(), drawing.end(), kColour), end; found != end; ++found) {
    const std::smatch& match = *found;
    // A link such as "#abc" looks like a short colour but names an element, so it is copied
    // unchanged.
    const bool isLink = match[1] == "href=\"";
    dyed.append(rest, match[2].first).append(isLink ? match[2].str() : (*this)(match[2]));
    rest = match[2].second;
  }
  return dyed.append(rest, drawing.cend());
}

Palette Mixed(Palette given, const Json& rules) {
  for (auto& [mark, colour] : given) {
    if (!colour.starts_with('#')) colour.insert(0, "#");
  }
  // Results go into the same palette, so a rule can build on a colour that an earlier one has
  // mixed. A rule whose base colour is absent is skipped.
  for (const auto& [mark, rule] : rules.items()) {
    const auto base = given.find(rule[0]);
    if (given.contains(mark) || base == given.end()) continue;
    const std::string other = rule[1];
    const auto named = given.find(other);
    // The second entry of a rule can be the word "darker", the name of a colour in the palette or
    // a colour itself.
    const std::string towards = other == "darker" ? Darker(base->second) : named == given.end() ? other : named->second;
    given[mark] = Mix(base->second, towards, rule[2]);
  }
  return given;
}

std::string Filled(std::string_view drawing, const Palette& palette) {
  std::string filled;
  filled.reserve(drawing.size() + 256);
  // The part that is done is cut off each time, so the search starts at the front again. A name
  // takes in all letters that follow, so "$skinLight" is never read as "$skin".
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
  // insert leaves existing keys alone, so starting from `over` lets its colours win.
  joined.insert(under.begin(), under.end());
  return joined;
}

}  // namespace builder
