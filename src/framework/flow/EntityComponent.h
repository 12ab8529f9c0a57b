#pragma once

#include <map>
#include <memory>

#include "engine/base/values/Value.h"
#include "framework/FrameworkComponent.h"

namespace framework {

/// What an entity does. Each entity has one such component.
class EntityLogic : public engine::Component {
 public:
  int EntityId() const { return id_; }
  virtual void OnShow(const engine::Value& /*userData*/) {}
  virtual void OnHide() {}

 private:
  friend class EntityComponent;
  int id_ = 0;
};

/// Shows objects that are known by a number. They end with their scene.
class EntityComponent : public FrameworkComponent {
 public:
  /// Shows an object that has an EntityLogic. Throws if there is an entity of that number already.
  EntityLogic& ShowEntity(int id, std::unique_ptr<engine::SceneObject> object, const engine::Value& userData = {});
  /// Hides an entity and all that are attached to it. Does nothing for an unknown number.
  void HideEntity(int id);
  void HideAllLoadedEntities();

  bool HasEntity(int id) const { return GetEntity(id) != nullptr; }
  /// Returns nullptr if there is none.
  EntityLogic* GetEntity(int id) const;

  /// Lets an entity move with another one. Throws if that one moves with it already.
  void AttachEntity(int child, int parent);

 private:
  engine::SceneObject& Require(int id) const;

  std::map<int, engine::Ref<EntityLogic>> entities_;
};

}  // namespace framework
