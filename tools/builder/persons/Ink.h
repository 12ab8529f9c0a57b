#pragma once

#include <string>
#include <string_view>

namespace builder {

/// Returns the outline of a brush stroke. `line` is its centre line, an SVG path of M, L, C, S and Q; `widths` are
/// spaced evenly along it.
std::string Stroke(std::string_view line, std::string_view widths);

/// Returns the shapes of a plait of hair along a line, with brush strokes for its strands.
std::string Plait(std::string_view line, std::string_view widths, int lobes);

/// Adds the outline (`d`) to every path that has `data-ink` and `data-w`. Line breaks stay where they are.
std::string Inked(const std::string& svg);

}  // namespace builder
