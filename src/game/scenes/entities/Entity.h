#pragma once

// Nothing in the game uses this yet.

#include "engine/anim/person/Skeleton.h"
#include "framework/flow/EntityComponent.h"
#include "game/core/GameEntry.h"

namespace game {

struct EntityData {
  int Id = 0;
  int TypeId = 0;  ///< asset id of its layout
  engine::Vec2 Position;
  float Rotation = 0;
  engine::Vec2 Size;  ///< nothing for the layout's own
};

/// An object of a scene that is shown by its data.
class Entity : public framework::EntityLogic {
 public:
  void OnShow(const engine::Value& userData) override;
  const EntityData& Data() const { return data_; }
  /// The first skeleton in it, or nullptr.
  engine::Skeleton* CachedAnimation() const { return animation_.Get(); }

 private:
  EntityData data_;
  engine::Ref<engine::Skeleton> animation_;
};

namespace EntityExtension {

/// Returns 1, 2, 3 and so on.
int GenerateSerialId();
/// Returns the entity's layout outside the world, or nullptr if the asset is unknown, which is logged.
std::unique_ptr<engine::SceneObject> MakeEntityObject(int typeId);

/// Shows an entity. Returns nullptr if its asset is unknown.
template <class Logic = Entity>
Logic* ShowEntity(const EntityData& data) {
  std::unique_ptr<engine::SceneObject> object = MakeEntityObject(data.TypeId);
  if (!object) return nullptr;
  auto& logic = object->Add<Logic>();
  GameEntry::Entity().ShowEntity(data.Id, std::move(object), std::make_shared<EntityData>(data));
  return &logic;
}
void HideEntity(const Entity& entity);
void AttachEntity(const Entity& entity, const Entity& owner);
/// Returns nullptr if there is none.
Entity* GetGameEntity(int id);

}  // namespace EntityExtension

}  // namespace game
