#pragma once

#include <string>

#include "engine/base/values/Fields.h"

namespace builder {

/// Where all things of the board stand, from the content's folder.
inline constexpr auto kThingsFile = "art/items.csv";

/// The keys of its texts are these plus its Id.
inline constexpr int kThingNames = 200000, kThingDescriptions = 210000;

/// A line of it.
struct Thing {
  FIELDS((int, Id), (std::string, ConfigId), (std::string, Picture), (std::string, Name))
};

}  // namespace builder
