#pragma once

#include "engine/base/values/Fields.h"

namespace game {

/// A reward with the id that the server uses for it.
struct ServerItemData {
  FIELDS((int, id), (int, num))
};

}  // namespace game
