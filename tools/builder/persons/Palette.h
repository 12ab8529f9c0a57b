#pragma once

#include <map>
#include <string>

#include "builder/Content.h"

namespace builder {

/// Colour marks of a drawing, without the "$", and their colours as "#rrggbb".
using Palette = std::map<std::string, std::string>;

/// Returns the given colours and those that the rules mix from them: `"skinLight": ["skin", "#fff1dc", 0.34]` is 34 %
/// of the way from skin to that colour, and "darker" stands for a colour multiplied by itself. Rules never replace a
/// given colour.
Palette Mixed(Palette given, const Json& rules);

/// Replaces all marks in a drawing by their colours. Throws std::out_of_range with the name of a mark that has none.
std::string Filled(std::string_view drawing, const Palette& palette);

/// Dyes cloth: moves its own colour and similar ones around the colour wheel by `turn` degrees and keeps their
/// lightness. Greys and trimmings of other colours stay as they are.
struct Dye {
  std::string cloth;
  double turn = 0, saturation = 1;

  std::string operator()(const std::string& colour) const;
  /// Dyes all colours of a drawing that are not marks.
  std::string Drawing(const std::string& drawing) const;
};

/// Combines two palettes. `over` wins if both have a colour.
Palette Joined(const Palette& under, const Palette& over);

}  // namespace builder
