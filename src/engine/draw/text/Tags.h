#pragma once

#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/base/values/Colour.h"

namespace engine {

/// A text without its colour tags.
struct TaggedText {
  struct Tint {
    size_t first;  ///< from this letter on
    std::optional<Colour> colour;
  };
  std::u32string letters;
  std::vector<Tint> tints;  ///< in order; letters before the first have none

  explicit TaggedText(std::string_view text);
  const std::optional<Colour>& TintOf(size_t letter) const;
};

}  // namespace engine
