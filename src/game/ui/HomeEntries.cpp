#include "game/ui/HomeEntries.h"

#include <map>
#include <string>
#include <utility>

#include "engine/base/run/PerRun.h"

namespace game {
namespace {

engine::PerRun<std::map<std::string, HomeEntry, std::less<>>> entries;

}  // namespace

void HomeEntries::Register(std::string_view button, HomeEntry entry) {
  entries->insert_or_assign(std::string(button), std::move(entry));
}

const HomeEntry* HomeEntries::Find(std::string_view button) {
  const auto found = entries->find(button);
  return found == entries->end() ? nullptr : &found->second;
}

}  // namespace game
