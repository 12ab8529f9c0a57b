#include "Road.h"
#include "framework/Error.h"
#include "game/core/assets/AssetTable.h"
#include "game/scenes/ProcedureBase.h"
#include "game/scenes/entities/Entity.h"

namespace game {
namespace {

using EntityTest = RoadTest;

TEST_F(EntityTest, EntitiesCanBeAttachedAndEndWithTheirScene) {
  constexpr int kLayout = 10001;  // any will do
  Begin();
  GoHome();
  const auto show = [](int id) {
    return EntityExtension::ShowEntity({.Id = id, .TypeId = kLayout, .Position = {10, 20}, .Rotation = 90});
  };
  const int first = EntityExtension::GenerateSerialId(), second = EntityExtension::GenerateSerialId();
  Entity* owner = show(first);
  Entity* child = show(second);
  ASSERT_TRUE(owner && child);
  EXPECT_EQ(child->Object().Name(), "[Entity 2]");
  EXPECT_EQ(child->Object().Place().World(), (engine::Vec2{10, 20}));
  EXPECT_EQ(EntityExtension::GetGameEntity(second), child);

  EntityExtension::AttachEntity(*child, *owner);
  EXPECT_THROW(EntityExtension::AttachEntity(*owner, *child), framework::Error);
  EntityExtension::HideEntity(*owner);
  EXPECT_EQ(EntityExtension::GetGameEntity(second), nullptr) << "it was attached to the other one";

  show(3);
  ProcedureBase::SwitchScene(SceneKey::Story);
  hands_->Wait(3);
  EXPECT_EQ(EntityExtension::GetGameEntity(3), nullptr);

  EXPECT_EQ(EntityExtension::ShowEntity({.Id = 4, .TypeId = -7}), nullptr);
  EXPECT_THAT(complaints_, testing::Contains(testing::HasSubstr("Asset Info is not exist assetid = -7")));
  complaints_.clear();
}

}  // namespace
}  // namespace game
