#pragma once

#include <string>
#include <string_view>

namespace builder {

/// The outline of a brush stroke: `line` is its middle as an SVG path of M, L, C, S and Q, `widths` stand evenly along
/// it.
std::string Stroke(std::string_view line, std::string_view widths);

/// Fills in the outline (`d`) of every path that has `data-ink` and `data-w`. Lines of text stay where they are.
std::string Inked(const std::string& svg);

}  // namespace builder
