#include "game/core/launch/Steps.h"

#include <set>
#include <string_view>

#include "engine/base/run/Log.h"

namespace game {
namespace {

void TellMissing(std::string_view name) {
  static engine::PerRun<std::set<std::string_view>> told;
  if (told->insert(name).second) engine::Log::Info("Not built yet: " + std::string(name));
}

}  // namespace

void RunSteps(std::span<const Step> steps) {
  for (const Step& step : steps) {
    if (step.run) {
      engine::Guard(step.name, step.run);
    } else {
      TellMissing(step.name);
    }
  }
}

}  // namespace game
