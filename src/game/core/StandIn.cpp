#include "game/core/StandIn.h"

#include <set>
#include <string>

#include "engine/base/run/Log.h"

namespace game {

void StandIn(std::source_location where) {
  static engine::PerRun<std::set<std::string>> called;
  if (called->insert(where.function_name()).second) {
    engine::Log::Info(std::string("Not built yet: ") + where.function_name());
  }
}

}  // namespace game
