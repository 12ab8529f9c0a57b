#pragma once

#include <optional>
#include <span>
#include <string>
#include <string_view>

#include "engine/ui/layout/reading/Element.h"

namespace engine {

/// A key that a line of a layout may have, and what must stand behind it.
struct LayoutKey {
  enum class Kind { Text, Number, Flag, PlainColour, Colours, Numbers, NumberOrFour, Table, Lines };

  std::string_view name;
  Kind kind;
  /// For a text that is one of a few words, separated by blanks.
  std::string_view words = {};

  /// What is wrong with the value; none if nothing is.
  std::optional<std::string> Complaint(const Json& value) const;
};

std::span<const LayoutKey> LayoutKeys();
const LayoutKey* FindLayoutKey(std::string_view name);

/// Of several names, the one that was probably meant: `, do you mean "colour"?`; empty if none is close.
template <class Names>
std::string DoYouMean(std::string_view written, const Names& names);
int LettersApart(std::string_view a, std::string_view b);

template <class Names>
std::string DoYouMean(std::string_view written, const Names& names) {
  std::string_view nearest;
  int distance = static_cast<int>(written.size()) / 3 + 2;
  for (const auto& name : names) {
    const int apart = LettersApart(written, name);
    if (apart < distance) {
      nearest = name;
      distance = apart;
    }
  }
  return nearest.empty() ? "" : ", do you mean \"" + std::string(nearest) + "\"?";
}

}  // namespace engine
