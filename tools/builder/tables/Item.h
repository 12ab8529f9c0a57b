#pragma once

#include <string>

#include "engine/base/values/Fields.h"

namespace builder {

/// The list of all items of the board, relative to the content folder.
inline constexpr auto kItemsFile = "art/items.csv";

/// The keys of an item's texts are these plus its Id.
inline constexpr int kItemNames = 200000, kItemDescriptions = 210000;

/// An item, as a row of that file.
struct Item {
  FIELDS((int, Id), (std::string, ConfigId), (std::string, Picture), (std::string, Name))
};

}  // namespace builder
