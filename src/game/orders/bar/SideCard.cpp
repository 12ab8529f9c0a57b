#include "game/orders/bar/SideCard.h"

#include <map>
#include <utility>

#include "engine/base/run/PerRun.h"

namespace game {
namespace {

engine::PerRun<std::map<std::string, SideCard& (*)(engine::SceneObject&)>> classes;

}  // namespace

void SideCard::Add(std::string name, Bind bind) {
  classes->insert_or_assign(std::move(name), bind);
}

std::vector<engine::Ref<SideCard>> SideCard::BindIn(const engine::SceneObject& row) {
  std::vector<engine::Ref<SideCard>> cards;
  for (int i = 0; i < row.ChildCount(); ++i) {
    const auto found = classes->find(row.Child(i).Name());
    if (found != classes->end()) cards.emplace_back(found->second(row.Child(i)));
  }
  return cards;
}

}  // namespace game
