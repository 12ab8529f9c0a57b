#include <fstream>

#include "dressup/DressTest.h"
#include "engine/base/files/Files.h"
#include "engine/draw/Sprite.h"
#include "game/dressup/figure/DryMachine.h"
#include "game/dressup/figure/PrefabPoolManager.h"
#include "game/dressup/pictures/HeroPictureManager.h"
#include "game/dressup/pictures/ImagePersist.h"

namespace game {
namespace {

constexpr int kMila = 23;

TEST_F(DressTest, SavedPortraitIsReusedUnlessDamaged) {
  Begin();
  GoHome();
  EXPECT_TRUE(HeroPictureManager::GetHeroPicture(kMila).isOutline);
  HeroPictureManager::TakeHeroPictureInWardobe(kMila);
  hands_->Wait(0.1);

  Begin();
  ASSERT_TRUE(Sees("ThreeMatchBtn"));
  const HeroPictureManager::Portrait portrait = HeroPictureManager::GetHeroPicture(kMila);
  EXPECT_FALSE(portrait.isOutline);
  const engine::Sprite* picture = engine::Pictures::Instance().Find(portrait.picture);
  ASSERT_TRUE(picture);
  EXPECT_EQ(picture->Size(), (engine::Vec2{473, 1024}));
  const engine::Bitmap pixels = engine::LoadForeignPicture(engine::Files::Instance().Saved().Full(portrait.picture));
  EXPECT_EQ(pixels.At(5, 5).a, 0) << "the portrait has no background";
  EXPECT_EQ(pixels.At(236, 400).a, 255);

  Begin();
  ASSERT_TRUE(Sees("ThreeMatchBtn"));
  std::ofstream(engine::Files::Instance().Saved().Full(portrait.picture)) << "no picture";
  EXPECT_TRUE(HeroPictureManager::GetHeroPicture(kMila).isOutline);
}

TEST_F(DressTest, PortraitSizeKeepsTheScreenAspectRatio) {
  EXPECT_EQ(GetRTSize(1024, {1080, 1920}), (engine::Vec2{576, 1024}));
  EXPECT_EQ(GetRTSize(1024, {1920, 1080}), (engine::Vec2{1024, 576}));
}

TEST_F(DressTest, HidesTheDryerOnceTheHairIsDry) {
  Begin();
  GoHome();
  auto& dryer = dynamic_cast<DryMachine&>(PrefabPoolManager::Instance().SpawnObj(PrefabPoolManager::kDryMachine));
  auto& figure = *dryer.Object().Get<engine::Skeleton>();
  const auto rig = std::make_shared<const engine::Rig>(engine::Json::parse(
      R"({"view": [0, 0, 10, 10], "bones": [], "slots": [], "skins": {},
          "animations": {"rise": {"seconds": 0.2}, "dryerhair": {"seconds": 0.5}}})"));
  figure.SetRig(rig);
  dryer.OnInit();
  int dry = 0;
  dryer.AnimationCompletion = [&] { ++dry; };
  dryer.Object().SetActive(true);
  figure.SetAnimation("rise", false);
  hands_->Wait(0.4);
  EXPECT_TRUE(dryer.Object().Active());
  figure.SetAnimation("dryerhair", false);
  hands_->Wait(0.7);
  EXPECT_FALSE(dryer.Object().Active());
  EXPECT_EQ(dry, 1);
}

}  // namespace
}  // namespace game
