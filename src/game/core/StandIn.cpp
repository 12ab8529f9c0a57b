/*
 * Logs what is called or asked for before it is built, once for each name. StandIn shortens the
 * signature of its caller and hands the result to TellNotBuilt, whose set remembers the names
 * already logged.
 */
#include "game/core/StandIn.h"

#include <functional>
#include <set>
#include <string>
#include <string_view>

#include "engine/base/run/Log.h"

namespace game {
namespace {

/// "StoryManager::Load" of "static void game::StoryManager::Load(const std::string&)".
std::string NameOf(std::string_view signature) {
  signature = signature.substr(0, signature.find('('));
  // The parameters are cut off first, so the last space is the one before the name. Without a
  // space, npos + 1 wraps to 0 and nothing is removed.
  signature.remove_prefix(signature.rfind(' ') + 1);
  for (const std::string_view room : {"game::", "{anonymous}::"}) {
    if (signature.starts_with(room)) signature.remove_prefix(room.size());
  }
  return std::string(signature);
}

}  // namespace

void StandIn(std::source_location where) {
  TellNotBuilt(NameOf(where.function_name()));
}

void TellNotBuilt(std::string_view name) {
  static engine::PerRun<std::set<std::string, std::less<>>> told;
  if (told->emplace(name).second) engine::Log::Info("Not built yet: " + std::string(name));
}

}  // namespace game
