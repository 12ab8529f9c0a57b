/*
 * Keeps a map from entity number to the logic component of a shown object. Showing takes ownership
 * of the object into the component's own scene object and registers it, attaching re-parents one
 * entity under another, and hiding takes down a whole subtree. The map holds refs that can go
 * empty before their entries are erased, so lookups treat an empty ref as no entity.
 */
#include "framework/flow/EntityComponent.h"

#include <utility>
#include <vector>

#include "engine/base/text/Format.h"
#include "framework/Error.h"

namespace framework {

EntityLogic& EntityComponent::ShowEntity(int id, std::unique_ptr<engine::SceneObject> object,
                                         const engine::Value& userData) {
  if (HasEntity(id)) throw Error(engine::Format("Entity '{0}' is already exist.", id));
  auto* logic = object ? object->Get<EntityLogic>() : nullptr;
  if (!logic) throw Error(engine::Format("Entity '{0}' has no logic.", id));
  Object().Adopt(std::move(object));
  entities_[id] = *logic;
  logic->id_ = id;
  logic->OnShow(userData);
  return *logic;
}

// The search below the object also yields the entity itself, and skipping it keeps the recursion
// from never ending. The entry goes before OnHide, so a lookup from there no longer finds this
// number.
void EntityComponent::HideEntity(int id) {
  EntityLogic* entity = GetEntity(id);
  if (!entity) return;
  for (const EntityLogic* attached : entity->Object().GetBelow<EntityLogic>(engine::SceneObject::Hidden::Include)) {
    if (attached != entity) HideEntity(attached->EntityId());
  }
  entities_.erase(id);
  entity->OnHide();
  entity->Object().Destroy();
}

void EntityComponent::HideAllLoadedEntities() {
  // Starts again from the first entry each round, because hiding one entity may erase others.
  // Empty refs are erased directly: HideEntity returns early for them, and the loop would never
  // end.
  while (!entities_.empty()) {
    const auto first = entities_.begin();
    first->second ? HideEntity(first->first) : static_cast<void>(entities_.erase(first));
  }
}

EntityLogic* EntityComponent::GetEntity(int id) const {
  const auto found = entities_.find(id);
  return found == entities_.end() ? nullptr : found->second.Get();
}

engine::SceneObject& EntityComponent::Require(int id) const {
  EntityLogic* entity = GetEntity(id);
  if (!entity) throw Error(engine::Format("Entity '{0}' is not exist.", id));
  return entity->Object();
}

void EntityComponent::AttachEntity(int child, int parent) {
  engine::SceneObject &moved = Require(child), &owner = Require(parent);
  // If 2 already sits below 1, attaching 1 to 2 would close a loop in the tree.
  if (owner.IsWithin(moved)) {
    throw Error(engine::Format("Entity '{0}' can't be attached to '{1}', which moves with it.", child, parent));
  }
  moved.SetParent(owner, engine::SceneObject::Keep::OnScreen);
}

}  // namespace framework
