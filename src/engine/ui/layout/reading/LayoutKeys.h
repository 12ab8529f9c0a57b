#pragma once

#include <optional>
#include <span>
#include <string>
#include <string_view>

#include "engine/ui/layout/reading/Element.h"

namespace engine {

/// A key that an element of a layout may have, and the kind of value that it takes.
struct LayoutKey {
  enum class Kind { Text, Number, Flag, PlainColour, Colours, Numbers, NumberOrFour, Table, Lines };

  std::string_view name;
  Kind kind;
  /// The only words that the text may contain, separated by spaces; empty = any text.
  std::string_view words = {};

  /// Describes what is wrong with the value, or returns nothing if it is valid.
  std::optional<std::string> Complaint(const Json& value) const;
};

std::span<const LayoutKey> LayoutKeys();
const LayoutKey* FindLayoutKey(std::string_view name);

/// Suggests the name that was probably meant: `, did you mean "colour"?`. Empty if none is similar.
template <class Names>
std::string SuggestName(std::string_view written, const Names& names);
int EditDistance(std::string_view a, std::string_view b);

template <class Names>
std::string SuggestName(std::string_view written, const Names& names) {
  std::string_view nearest;
  int distance = static_cast<int>(written.size()) / 3 + 2;
  for (const auto& name : names) {
    const int apart = EditDistance(written, name);
    if (apart < distance) {
      nearest = name;
      distance = apart;
    }
  }
  return nearest.empty() ? "" : ", did you mean \"" + std::string(nearest) + "\"?";
}

}  // namespace engine
