#include <gmock/gmock.h>

#include "forms/FormsTest.h"
#include "game/core/services/EventManager.h"
#include "game/guides/MergeGuideManager.h"
#include "game/player/lessons/GuideFlags.h"
#include "game/player/lessons/UIGuideProxy.h"
#include "game/player/profile/UserProxy.h"
#include "game/player/saving/ProxyManager.h"
#include "game/ui/dialogs/NewUserGuideUI.h"

namespace game {
namespace {

using Guide = NewUserGuideUI;

class NewUserGuideTest : public FormsTest {
 protected:
  NewUserGuideTest() {
    EventManager::Instance().AddEventListener(EventId::GuideStepClosed, engine::On<&NewUserGuideTest::OnClosed>(this));
  }
  ~NewUserGuideTest() override {
    EventManager::Instance().RemoveEventListener(EventId::GuideStepClosed,
                                                 engine::On<&NewUserGuideTest::OnClosed>(this));
  }
  void OnClosed(engine::Args& args) { closed_.push_back(args.Get(0, -1)); }

  std::vector<int> closed_;
};

TEST_F(NewUserGuideTest, EachGuideHasItsOwnDigits) {
  int& saved = User().Model().newUserGuideStatus;
  saved = 0;
  EXPECT_FALSE(Guide::CloseGuide(Guide::TaskItem1));
  EXPECT_TRUE(Guide::CloseGuide(Guide::Task1));
  EXPECT_TRUE(Guide::CloseGuide(Guide::FantasyPassStart, Guide::Dimen4, Guide::Dimen5, true));
  EXPECT_TRUE(Guide::CloseGuide(Guide::TaskItem1));
  EXPECT_FALSE(Guide::CloseGuide(Guide::OutsideBoardBoosterUnlock, Guide::Dimen2, Guide::Dimen3));
  EXPECT_EQ(saved, 10002);
  EXPECT_TRUE(Guide::IsAt(Guide::FantasyPassFirstReward, Guide::Dimen4, Guide::Dimen5));
  EXPECT_THAT(closed_, testing::ElementsAre(0, 1, 0)) << "1: by a tap anywhere";
}

TEST_F(NewUserGuideTest, GuidesOfTheCounterCanBeEndedAsAWhole) {
  EXPECT_FALSE(MergeGuideManager::CheckBubbleGuideComplete());
  MergeGuideManager::FinishedBubbleGuide();
  EXPECT_TRUE(MergeGuideManager::CheckBubbleGuideComplete());
  EXPECT_FALSE(MergeGuideManager::CheckEnergyChestGuide());
  MergeGuideManager::FinishedEnergyChestGuide();
  EXPECT_TRUE(MergeGuideManager::CheckEnergyChestGuide());
  EXPECT_FALSE(MergeGuideManager::CheckCoinMatchGuideComplete());

  const UIGuideModel& known = ProxyManager::Get<UIGuideProxy>()->Model();
  GuideFlags::Offline();
  EXPECT_FALSE(known.IsFinsihJewelryBox) << "its first step isn't done yet";
  GuideFlags::SetGuideIsFinished("JewelryBoxFirstGuide");
  GuideFlags::Offline();
  EXPECT_TRUE(known.IsFinsihJewelryBox);
}

TEST_F(NewUserGuideTest, OnlyHolesLetTapsThrough) {
  UIExtension::OpenUIForm<Guide>();
  hands_.Wait(0.5);
  MultiRect& holes = UIExtension::GetUIForm<Guide>()->GetHoles();
  const engine::Rect box = holes.Object().Place().Box();
  const auto passes = [&](float x, float y) { return !holes.Hit(box.Min() + engine::Vec2{x, y} * box.Size()); };
  EXPECT_FALSE(passes(0.2f, 0.2f));
  holes.AddRect({0.1f, 0.1f, 0.2f, 0.2f});
  holes.AddCircle({0.7f, 0.7f}, 0.05f);
  EXPECT_TRUE(passes(0.2f, 0.2f));
  EXPECT_TRUE(passes(0.7f, 0.74f));
  EXPECT_TRUE(passes(0.78f, 0.7f)) << "the radius is a part of the height, which is larger than the width";
  EXPECT_FALSE(passes(0.7f, 0.76f));
  EXPECT_FALSE(passes(0.5f, 0.5f));
  UIExtension::CloseUIForm<Guide>();
  EXPECT_FALSE(passes(0.2f, 0.2f));
}

}  // namespace
}  // namespace game
