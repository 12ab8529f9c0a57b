#pragma once

#include "engine/base/values/Fields.h"

namespace game {

/// A reward by the number that the server gives it.
struct ServerItemData {
  FIELDS((int, id), (int, num))
};

}  // namespace game
