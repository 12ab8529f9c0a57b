#include "game/core/StandIn.h"

#include <set>
#include <string>
#include <string_view>

#include "engine/base/run/Log.h"

namespace game {
namespace {

/// "StoryManager::Load" of "static void game::StoryManager::Load(const std::string&)".
std::string NameOf(std::string_view signature) {
  signature = signature.substr(0, signature.find('('));
  signature.remove_prefix(signature.rfind(' ') + 1);
  for (const std::string_view room : {"game::", "{anonymous}::"}) {
    if (signature.starts_with(room)) signature.remove_prefix(room.size());
  }
  return std::string(signature);
}

}  // namespace

void StandIn(std::source_location where) {
  static engine::PerRun<std::set<std::string>> called;
  const std::string name = NameOf(where.function_name());
  if (called->insert(name).second) engine::Log::Info("Not built yet: " + name);
}

}  // namespace game
