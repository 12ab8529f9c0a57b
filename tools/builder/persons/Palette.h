#pragma once

#include <map>
#include <string>

#include "builder/Content.h"

namespace builder {

/// Colour marks of a drawing, without the "$", and their colours as "#rrggbb".
using Palette = std::map<std::string, std::string>;

/// The given colours and all that the rules mix from them: `"skinLight": ["skin", "#fff1dc", 0.34]` is 34 % of the way
/// from skin to that colour, "darker" a colour multiplied by itself. A given colour is never mixed.
Palette Mixed(Palette given, const Json& rules);

/// Fills in all marks of a drawing; a mark without a colour is a std::out_of_range with its name.
std::string Filled(std::string_view drawing, const Palette& palette);

/// Gives cloth another colour: its own and those beside it on the colour wheel move so many degrees around it, as light
/// as before. Trimmings of other colours and greys stay.
struct Dye {
  std::string cloth;
  double turn = 0, fullness = 1;

  std::string operator()(const std::string& colour) const;
  /// All colours that are no marks.
  std::string Drawing(const std::string& drawing) const;
};

/// `over` wins where both have a colour.
Palette Joined(const Palette& under, const Palette& over);

}  // namespace builder
