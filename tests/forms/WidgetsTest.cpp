/*
 * Puts single widgets and flying effects into the test scene, lets time pass through hands_ and
 * checks what the player would see or which callbacks have run. Several tests count the calls,
 * because a callback must come once even if its object is hidden or destroyed on the way. The red
 * point test needs no scene and works on a tree of counts alone.
 */
#include "forms/FormsTest.h"
#include "game/core/utils/TimeUtils.h"
#include "game/match/widgets/SpriteSwapper.h"
#include "game/ui/flights/EffectManager.h"
#include "game/ui/flights/FrontParticles.h"
#include "game/ui/widgets/CommonRewardTip.h"
#include "game/ui/widgets/Countdown.h"
#include "game/ui/widgets/RedPointSystem.h"
#include "game/ui/widgets/ScrollContent.h"

namespace game {
namespace {

using testing::ElementsAre;

TEST_F(FormsTest, TipFitsTheScreenAndClosesInTime) {
  for (const char* name : {"EnergyBtn", "TipBtn", "Coin", "LevelFrame"}) {
    CommonRewardTip::Show(*engine::World::Instance().FindByName(name),
                          "Twelve words about an item that you can't see yet");
    hands_.Wait(0.5);
    const engine::SceneObject& bubble = *engine::World::Instance().FindByName("Bubble");
    // All corners must lie within 5 units of the middle of the world, also for objects near the
    // edge of the screen.
    for (const engine::Vec2 corner : bubble.Place().WorldCorners()) EXPECT_LT(std::abs(corner.x), 5) << name;
    hands_.Tap("188,740");
    EXPECT_FALSE(engine::World::Instance().FindByName("Bubble"));
  }
  engine::SceneObject& button = *engine::World::Instance().FindByName("TipBtn");
  CommonRewardTip::Show(button, "About this button");
  // No wait separates this tap from Show, unlike in the loop above, so the tip must survive it.
  hands_.Tap("188,740");
  EXPECT_TRUE(CommonRewardTip::IsShown()) << "that was the second tap of two";
  button.SetActive(false);
  hands_.Step(2);
  EXPECT_FALSE(CommonRewardTip::IsShown()) << "it points at nothing";
}

TEST(RedPointTest, ParentNodesSumTheirChildren) {
  RedPointSystem book({"Book", "Book.Sea", "Book.Land.Hill", "Book.Land.Field"});
  std::vector<int> counts;
  // The callback runs only when the sum of the node changes, so the list holds one entry for each
  // real change.
  book.SetRedPointNodeCallBack("Book", [&](const RedPointNode& node) { counts.push_back(node.pointNum); });
  book.SetInvoke("Book.Sea", 1);
  book.SetInvoke("Book.Land.Hill", 2);
  book.SetInvoke("Book.Land.Field", 0);
  // Land has children, so its count is their sum and can't be set directly. Sky isn't in the tree
  // at all. Both calls leave the counts alone.
  book.SetInvoke("Book.Land", 5);
  book.SetInvoke("Book.Sky", 5);
  book.SetInvoke("Book.Land.Hill", -2);
  // Sea gives 1, then Hill adds 2 for a sum of 3. The last call leaves Hill at 0, and only the 1
  // of Sea remains.
  EXPECT_THAT(counts, ElementsAre(1, 3, 1));
  EXPECT_EQ(book.GetRedPointNodeByName("Book.Land")->pointNum, 0);
}

TEST_F(FormsTest, ListsScrollToItemsAndReportDragDirection) {
  using Direction = ScrollContent::Direction;
  engine::SceneObject& list = *engine::World::Instance().FindByName("View");
  auto& view = *list.Get<engine::ScrollView>();
  const engine::SceneObject& last = view.Content()->Child(view.Content()->ChildCount() - 1);
  // The last item starts out of reach. Without this check, the scrolling below would prove
  // nothing.
  EXPECT_THROW(hands_.Press(last.Name().c_str()), engine::PlayError);
  for (const bool centre : {false, true}) {
    ScrollTo(view, last, centre);
    hands_.Step(2);
    // The list is at its end when y is 0 and at its start when y is 1. Centring the last item
    // gives 0 too, as the list can't go further.
    EXPECT_NEAR(view.Normalised().y, 0, 0.01);
  }
  ScrollTo(view, view.Content()->Child(0), true);
  EXPECT_NEAR(view.Normalised().y, 1, 0.01) << "no further than the list goes";

  std::vector<Direction> reported;
  list.Add<ScrollContent>().SetEndDragAction([&](Direction vertical, Direction) { reported.push_back(vertical); });
  hands_.Drag("180,500", "180,300");
  hands_.Drag("180,300", "180,500");
  EXPECT_THAT(reported, ElementsAre(Direction::Down, Direction::Up));
}

TEST_F(FormsTest, SwapperSwitchesBetweenItsPictures) {
  engine::SceneObject& object = engine::World::Instance().FindByName("Panel")->AddChild("Sign");
  const auto& image = object.Add<engine::Image>();
  auto& swapper = object.Add<SpriteSwapper>();
  swapper.enabledSprite = "coin";
  swapper.disabledSprite = "gem";
  // A new swapper counts as enabled, so its first swap shows the disabled picture.
  for (const char* picture : {"gem", "coin", "gem"}) {
    swapper.SwapSprite();
    EXPECT_EQ(image.Sprite()->Name(), picture);
  }
}

TEST_F(FormsTest, CountdownFiresOnceAndOnlyWhileVisible) {
  engine::SceneObject& label = engine::World::Instance().FindByName("Panel")->AddChild("Next");
  label.Add<engine::Label>();
  auto& next = label.Add<Countdown>();
  const auto shown = [&] { return label.Get<engine::Label>()->Text(); };
  int over = 0;
  // Captures a fixed end 90 seconds from now and works out the rest from the clock at each call,
  // so the countdown needs no state of its own for the time.
  const auto left = [end = TimeUtils::GetTimeStampSeconds() + std::chrono::seconds(90)] {
    return (end - TimeUtils::GetTimeStampSeconds()).count();
  };
  next.Follow(left, [&] { ++over; });
  EXPECT_EQ(shown(), "1m 30s");
  hands_.Wait(61);
  // About 29 of the 90 seconds are left. Only the minutes are compared, since the exact second
  // depends on the steps.
  EXPECT_TRUE(shown().starts_with("0m ")) << shown();
  label.SetActive(false);
  // 61 + 40 seconds are past the end, but a hidden label must not fire. It catches up once it is
  // visible again.
  hands_.Wait(40);
  EXPECT_EQ(over, 0);
  label.SetActive(true);
  hands_.Wait(5);
  EXPECT_EQ(over, 1);
}

TEST_F(FormsTest, AnEffectFliesInACurveAndArrivesOnce) {
  int arrived = 0;
  engine::SceneObject& page = *engine::World::Instance().FindByName("Panel");
  for (const bool cutShort : {false, true}) {
    auto& effect = page.AddChild("Star").Add<engine::Particles>();
    const engine::Ref<engine::SceneObject> star(effect.Object());
    EffectManager::FlyEffect(effect, {-2, 0}, {2, 0}, 201, [&] { ++arrived; });
    hands_.Wait(0.3);
    // Start and target both have y = 0, so a height in mid-flight proves the curve.
    EXPECT_GT(std::abs(star->Place().World().y), 0.2f);
    // Whoever waits for the arrival must hear of it even if the star is gone, hence 2 calls after
    // both rounds.
    if (cutShort) star->Destroy();
    hands_.Wait(0.5);
    EXPECT_EQ(arrived, cutShort ? 2 : 1);
  }
}

TEST_F(FormsTest, ALightTakesItsTimeAndArrivesOnce) {
  constexpr double kWait = 0.25, kFlight = 0.2;  // 4 units at 20 units per second
  int arrived = 0;
  for (const bool cutShort : {false, true}) {
    FrontParticles::PlayFlyLightParticle({-2, 0}, {2, 0}, [&] { ++arrived; });
    // Half of the flight leads from x = -2 to 0. The tolerance of 1 unit below stands for 0.05
    // seconds at this speed.
    hands_.Wait(kWait + kFlight / 2);
    engine::SceneObject* light = engine::World::Instance().FindByName("Light");
    ASSERT_TRUE(light);
    EXPECT_NEAR(light->Place().World().x, 0, 1);
    // Ending the scene in mid-flight must still bring the callback, and just once.
    if (cutShort) FrontParticles::EndScene();
    hands_.Wait(kFlight / 2 + 0.05);
    EXPECT_EQ(arrived, cutShort ? 2 : 1);
  }
}

}  // namespace
}  // namespace game
