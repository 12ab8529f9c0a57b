#include "game/core/NotBuilt.h"

#include <functional>
#include <set>
#include <string>

#include "engine/base/run/Log.h"

namespace game {

void TellNotBuilt(std::string_view name) {
  static engine::PerRun<std::set<std::string, std::less<>>> told;
  if (told->emplace(name).second) engine::Log::Info("Not built yet: " + std::string(name));
}

}  // namespace game
