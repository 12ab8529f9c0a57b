/*
 * Lays out scene objects by their EntityData. ShowEntity() makes the layout, adds the logic and
 * hands a copy of the data to the entity component as user data, which OnShow() reads back. The
 * other functions pass ids to that component.
 */
#include "game/scenes/entities/Entity.h"

#include "engine/base/run/Log.h"
#include "engine/base/text/Format.h"
#include "engine/ui/layout/Layouts.h"
#include "game/core/GameEntry.h"
#include "game/core/assets/AssetTable.h"

namespace game {

void Entity::OnShow(const engine::Value& userData) {
  // User data of another kind is ignored, and the entity keeps the data it has.
  if (const auto data = userData.Object<EntityData>()) data_ = *data;
  Object().SetName(engine::Format("[Entity {0}]", data_.Id));
  engine::Place& place = Object().Place();
  place.SetWorld(data_.Position);
  place.SetTurn(data_.Rotation);
  // Only a size of zero in both directions keeps the layout's own; {0, 40} is applied.
  if (data_.Size != engine::Vec2{}) place.SetSizeDelta(data_.Size);
  animation_ = Object().GetComponentInChildren<engine::Skeleton>();
}

int EntityExtension::GenerateSerialId() {
  static engine::PerRun<int> latest;
  // Counts before returning, so the first id is 1 and differs from the default Id of 0.
  return ++*latest;
}

std::unique_ptr<engine::SceneObject> EntityExtension::MakeEntityObject(int typeId) {
  const AssetInfo* asset = AssetTable::Instance().AssetInfoByAssetID(typeId);
  if (asset) return engine::Layouts::Instance().Make(asset->nameWithoutExtension);
  engine::Log::Error(engine::Format("Asset Info is not exist assetid = {0}", typeId));
  return nullptr;
}

void EntityExtension::HideEntity(const Entity& entity) {
  GameEntry::Entity().HideEntity(entity.EntityId());
}

void EntityExtension::AttachEntity(const Entity& entity, const Entity& owner) {
  GameEntry::Entity().AttachEntity(entity.EntityId(), owner.EntityId());
}

Entity* EntityExtension::GetGameEntity(int id) {
  // Gives nullptr as well if the logic found is not an Entity.
  return dynamic_cast<Entity*>(GameEntry::Entity().GetEntity(id));
}

}  // namespace game
