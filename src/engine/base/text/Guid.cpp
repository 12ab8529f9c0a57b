#include "engine/base/text/Guid.h"

#include "engine/base/text/FromGlib.h"

namespace engine {

std::string NewGuid() {
  return FromGlib(g_uuid_string_random());
}

}  // namespace engine
